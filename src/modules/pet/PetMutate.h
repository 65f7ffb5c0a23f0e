#pragma once

#include "core/EventSystem.h"
#include "modules/pet/PetEvolve.h"

#include <array>
#include <string>

namespace mirevale::pet {

/// A type of pet that can be super-evolved, and the first type that it becomes.
struct MutateKind {
	int oldpet_typeId = 0, pet_typeId = 0;
	bool operator==(const MutateKind&) const = default;
};

/// The three forms that a pet can have from then on, and what super evolution takes.
struct MutateReview {
	struct Form {
		int typeId = 0;
		std::string name;
	};
	/// The type of pet that this is about.
	int oldpet_typeId = 0;
	std::array<Form, 3> forms;
	int coins = 0;
	/// The kind of platform that the new pet stands on.
	int platform = 0;
	std::vector<Need> needs;
};

namespace PetEventType {

inline constexpr EventId<const std::vector<MutateKind>&> PET_MUTATE_REVIEW;
inline constexpr EventId<const MutateReview&> PET_MUTATE_MATERIAL;
/// A pet was super-evolved.
inline constexpr EventId<const PetVo&> PET_MUTATE;

} // namespace PetEventType

} // namespace mirevale::pet
