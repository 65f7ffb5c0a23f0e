#pragma once

#include "pieces/PetItem.h"

#include <optional>

namespace mirevale::troop {

/// A reinforcement slot: locked, empty or with its pet, in a frame of the pet's rank.
class TroopItem : public PetItem {
public:
	/// Shows the pet in the slot, or nothing; a level if the slot opens at that later.
	void setTroopInfo(const PetVo* pet, int openLevel);

private:
	/// Greets a pet that has just come.
	void welcome();

	/// The pet that was shown last; nothing until the slot is known.
	std::optional<Key> standing;
	/// Runs around pets of the highest rank.
	Ref<Node> glow;
};

} // namespace mirevale::troop
