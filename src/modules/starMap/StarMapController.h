#pragma once

#include "base/BaseController.h"
#include "modules/pet/PetVo.h"
#include "modules/starMap/StarMapVo.h"

namespace mirevale::starMap {

/// Leads the star maps of the fighting pets, whose stars are lit with star dust.
class StarMapController : public Controller<StarMapController> {
public:
	static constexpr int openLevel = 80, starDust = 1030, mostAttempts = 999;

	StarMapController();
	void onReconnect() override {
		if (latest) ask(latest);
	}

	/// What the server told last.
	struct Model {
		/// Whose map it is, and its stars in their order.
		Key pet;
		std::vector<StarVo> attribute;
		/// What all of its stars add.
		Bonus ko{};
		/// How many attempts are made at once.
		int times = 0;
	} model;

	/// Asks for a pet's map.
	void request63000(const pet::PetVo& pet) { ask(pet.key); }
	/// Tries to light a star so many times.
	void request63001(const pet::PetVo& pet, int star, int attempts);
	/// Sets how many attempts are made at once.
	void request63002(const pet::PetVo& pet, int attempts);

private:
	struct Attempt {
		int star = 0, times = 0;
	};
	void ask(const Key& pet) {
		latest = pet;
		questions.ask<"k">(pet, 63000, pet);
	}

	void response63000();
	void response63001();
	void response63002();

	/// The pet of the latest request. The player may look at another one before an answer comes.
	Key latest;
	Pending<Key> questions;
	Pending<Attempt> attempts;
};

} // namespace mirevale::starMap
