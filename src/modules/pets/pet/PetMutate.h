#pragma once

#include "modules/pets/pet/PetEvolve.h"

#include <array>

namespace mirevale::pet {

/// A type of pet that can be super-evolved, and the first type that it becomes.
struct MutateKind {
	void read(engine::MessageReader& message) { std::tie(oldpet_typeId, pet_typeId) = message.read<"ii">(); }
	bool operator==(const MutateKind&) const = default;

	int oldpet_typeId = 0, pet_typeId = 0;
};

/// The three forms that a pet can have from then on, and what super evolution takes.
struct MutateReview {
	struct Form {
		int typeId = 0;
		std::string name;
	};

	void read(engine::MessageReader& message) {
		for (auto& form : forms) std::tie(form.typeId, form.name) = message.read<"is">();
		std::tie(coins, platform) = message.read<"ic">();
		needs = message.list<Need>();
	}

	std::array<Form, 3> forms;
	int coins = 0;
	/// The kind of platform that the new pet stands on.
	int platform = 0;
	std::vector<Need> needs;
};

} // namespace mirevale::pet
