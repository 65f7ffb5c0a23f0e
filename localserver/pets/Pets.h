#pragma once

#include "localserver/Player.h"

namespace localserver {

/// A pet that a player owns.
struct Pet {
	int id = 0;
	/// Its row in Config::Elves.
	int type = 0;
	int level = 1;
	/// 1 to 7.
	int star = 1;
	/// Its place in battles, 1 to 6; 0 when it doesn't fight.
	int position = 0;

	void fields(auto&& field) {
		field("id", id);
		field("type", type);
		field("level", level);
		field("star", star);
		field("position", position);
	}
};

/// All pets of a player.
struct PetState {
	static constexpr const char* name = "pets";
	std::vector<Pet> pets;
	int lastPet = 0;

	/// Adds the pet that the player chose at the start, or the pets of an invented one.
	void begin(Player& player);
	Pet& add(int type, int position = 0);
	void fields(auto&& field) {
		field("pets", pets);
		field("lastPet", lastPet);
	}
};

} // namespace localserver
