#pragma once

#include <cstdint>
#include <string>
#include <vector>

namespace localserver {

/// Every key of a player, a pet or an item ends with the server and the platform that it is from.
inline constexpr int serverId = 1, platformId = 1;

/// Where items lie.
enum class Place { Role = 1, Bag = 2, Pets = 3, OnPet = 4 };

/// A stack of items, or a piece of equipment.
struct Item {
	int id = 0;
	int type = 0;
	int num = 1;
	Place place = Place::Bag;
	/// The fight position of the pet that wears it.
	int pet = 0;
};

/// All that the server knows of one role: plain data, kept from one start to the next. A field becomes part of the
/// players' file when Records.cpp names it too.
struct Player {
	int id = 0;
	std::string account;
	/// When it entered the game last; 0 when it never did.
	double entered = 0;

	std::string name;
	int job = 1, sex = 0;
	int level = 1, turn = 0;
	uint32_t exp = 0;
	/// Diamonds.
	int golds = 100;
	uint32_t coins = 10'000;
	int popular = 0, honour = 0;
	/// The map that it has reached.
	int scene = 100;
	/// What it decided for battles and chat, as the client sends it.
	std::string fightSettings = "0,0,0,0,0,0";
	/// The type of the pet that it chose at the start.
	int starter = 0;

	std::vector<Item> items;
	int lastItem = 0;
	int bagSize = 100;
};

} // namespace localserver
