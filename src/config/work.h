#pragma once

/// What somebody has worked on is dear: it comes last wherever something is chosen for the player, and is asked about
/// before it goes. Client and server see it alike.
namespace mirevale::Config {

/// What was done to a piece of equipment.
struct GearWork {
	int strength = 0, refine = 0;
	bool isWashed = false, hasStones = false, isGod = false;

	/// Whether it is more than it was when it was found.
	bool isRaised() const { return strength > 0 || refine > 0 || isWashed || hasStones; }
	bool isDear() const { return isRaised() || isGod; }
};

/// What was done to a pet.
struct PetWork {
	int level = 1;
	/// Its form among all that a pet can have, from 1.
	int form = 1;
	int evolution = 0, awakening = 0;
	bool hasStones = false;

	bool isDear() const {
		// Fewer levels take a handful of crystals.
		constexpr int manyLevels = 30;
		return level >= manyLevels || form > 1 || evolution > 0 || awakening > 0 || hasStones;
	}
};

} // namespace mirevale::Config
