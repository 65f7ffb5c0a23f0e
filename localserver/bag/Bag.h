#pragma once

#include "localserver/Player.h"
#include "localserver/equip/Gear.h"

namespace localserver {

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
	Gear gear;

	void fields(auto&& field) {
		field("id", id);
		field("type", type);
		field("num", num);
		field("place", place);
		field("pet", pet);
		field("gear", gear);
	}
};

/// All items of a player, wherever they lie.
struct BagState {
	static constexpr const char* name = "bag";
	std::vector<Item> items;
	int lastItem = 0;
	int size = 100;

	/// Puts in what a new role owns.
	void begin(Player& player);
	void fields(auto&& field) {
		field("items", items);
		field("lastItem", lastItem);
		field("size", size);
	}
};

/// Items of one type.
struct Goods {
	int type = 0;
	int num = 1;
};

/// Puts items into the bag, on the stacks that lie there and on new ones, and tells the client, which shows them all
/// together. It asks for the list of items itself.
void give(Player& player, const std::vector<Goods>& goods);
void give(Player& player, int type, int num = 1);
/// The same without a word to the client.
void put(Player& player, int type, int num = 1);
/// Whether no further stack finds a place in the bag.
bool isFull(const Player& player);
/// Whether the bag holds so many items of a type.
bool has(const Player& player, int type, int num = 1);
/// Takes items out of the bag; false, and nothing is taken, when there aren't enough.
bool take(Player& player, int type, int num = 1);
/// The item with this id, or nothing.
Item* findItem(Player& player, int id);

/// Writes an item as every message that carries items does.
void writeItem(engine::MessageWriter& out, const Item& item);

} // namespace localserver
