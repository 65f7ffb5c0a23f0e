#pragma once

#include "player/PetModel.h"
#include "player/pet_lang.h"
#include "ui/BaseController.h"

namespace mirevale {

/// Where a pet is to fight.
struct Placing {
	Key pet;
	int position = 0;
};

/// A rune stone in the bag and the position for it.
struct RunePlacing {
	int position = 0;
	Key stone;
};

/// A rune stone that is to be raised: in the bag (its item id) or with a fighting pet (its positions), and the stacks
/// that it is fed with.
struct RuneMeal {
	struct Stack {
		Key stone;
		int count = 0;
	};
	int type = 0;
	std::vector<Stack> food;
	int goods_id = 0, pet_pos = 0, pos = 0;
};

/// Leads the pets: who they are, where they fight, what they wear and take into battle. The growth screens give their
/// orders themselves, through pets.
class PetController : public BaseController {
public:
	/// Told whether the server has agreed, and whether the player is still where the order was given.
	using Outcome = std::function<void(bool agreed, bool here)>;

	PetController();

	/// All pets, in the server's order. Whatever brings, takes or changes single pets is an order of this or asks for
	/// them; what strengthens the team shows in the role's power.
	Known<std::vector<PetVo>> pets{50001, pet_lang};
	/// The same for all who read them, sorted by what they do; and what is known of single pets.
	PetModel model;
	/// The power of all fighting pets together, as it was when the server had last told of all.
	int64_t teamPower() const { return shownPower; }

	const std::vector<PetVo>& getTroopVoList() const { return model.pet_troop_list; }
	/// The reinforcement at a place, or nothing.
	const PetVo* getTroopByPos(int position) const;

	// ---- The roster ----
	/// Sets who fights where; whoever isn't named rests.
	bool placePets(const std::vector<Placing>& team, Outcome then = nullptr);
	/// Has the pet at a position wear things from the bag.
	bool putOn(int position, const std::vector<Key>& goods);
	/// Locks a pet, or unlocks it.
	void lock(const Key& pet, bool locked);
	/// The server has told what became of pets, and which ones are used up: that counts at once, until all are told.
	void changed(const std::vector<PetVo>& now, const std::vector<Key>& gone = {});
	/// A pet has been strengthened: it tells by itself what it has gained.
	void strengthened(const Key& pet);

	// ---- What single pets take into battle ----
	/// The skills and the rune stones of the pet that was asked for last.
	Known<std::vector<PetSkill>> skills;
	Known<PetRunes> runes;
	/// Asks for a pet's skills. These messages name it by its number alone; of two with the same one the server means
	/// one that fights.
	void askForSkills(const Key& pet);
	/// Sets what a pet takes into battle, in this order.
	bool takeSkills(const Key& pet, const std::vector<int>& taken, Outcome then);
	/// Asks for a pet's rune stones.
	void askForRunes(const Key& pet);
	/// Has a pet carry stones from the bag.
	bool placeRunes(const Key& pet, const std::vector<RunePlacing>& stones, Outcome then = nullptr);

private:
	/// Has everybody see the pets as they are now, and the player what that means for the team.
	void showPets();
	void petChanged();

	int64_t shownPower = 0;
	/// A pet that has been strengthened, as it was before.
	std::optional<PetVo> growing;
	/// Whose skills and whose rune stones were asked for last.
	Key skilled, inlaid;
};

} // namespace mirevale
