#pragma once

#include "localserver/Player.h"
#include "localserver/items/equip/Gear.h"

namespace localserver {

/// Where items lie.
enum class Place { Role = 1, Bag = 2, Pets = 3, OnPet = 4 };

/// A stack of items, or a piece of equipment.
struct Item {
	engine::Key key{0, serverId, platformId};
	int type = 0;
	int num = 1;
	Place place = Place::Bag;
	/// The fight position of the pet that wears it.
	int pet = 0;
	Gear gear;
	/// When a gift with a time limit runs out; 0 until its owner has seen it.
	int64_t until = 0;

	void fields(auto&& field) {
		field("id", key.id);
		field("server", key.server);
		field("platform", key.platform);
		field("type", type);
		field("num", num);
		field("place", place);
		field("pet", pet);
		field("gear", gear);
		field("until", until);
	}
};

/// All items of a player, wherever they lie.
struct BagState {
	static constexpr const char* name = "bag";
	std::vector<Item> items;
	int lastItem = 0;
	int size = 100;

	/// Puts in an item, which gets a number of its own.
	Item& add(Item item);
	/// Puts in what a new role owns.
	void begin(Player& player);
	FIELDS(items, lastItem, size);
};

/// Items of one type.
struct Goods {
	int type = 0;
	int num = 1;
	/// Of a pet.
	int stars = 1;
};

/// Gives a player things of any kind and tells the client, which shows them all together: money goes to the role, pets
/// and guardians join the others, the rest goes into the bag, on the stacks that lie there and on new ones. The client
/// asks for the list of items itself.
void give(Player& player, const std::vector<Goods>& goods);
void give(Player& player, int type, int num = 1);
/// The same without a word to the client.
void put(Player& player, int type, int num = 1);
/// How many places of the bag are taken. Only equipment needs them, so that all else is always found.
int usedPlaces(const Player& player);
/// Whether a type is money, which the role itself holds.
bool isMoney(int type);
/// What comes out of so many gifts of one kind (Config::Gift) for a player.
std::vector<Goods> unpack(const Player& player, int gift, engine::Random& chance, int times = 1);
/// How many items of a type the bag holds, and whether there are so many.
int64_t countOf(const Player& player, int type);
bool has(const Player& player, int type, int num = 1);
/// Takes items out of the bag; false, and nothing is taken, when there aren't enough.
bool take(Player& player, int type, int num = 1);
/// What a player lacks for a price.
enum class Lack { Nothing, Goods, Money };
/// Takes things out of the bag and money, or nothing at all when there is too little of one.
Lack pay(Player& player, const std::vector<Goods>& goods, const Money& money);
/// The item with this key, or nothing.
Item* findItem(Player& player, const engine::Key& key);
/// The key of the item that a message names by its number alone. Of two with the same number the first is meant.
engine::Key itemNumbered(const Player& player, int number);
/// Takes so many from a stack, which goes when nothing is left.
void takeFrom(Player& player, engine::Key key, int num);

/// How far all six pieces that the pet at a fight position wears are strengthened; 0 when one is missing.
int wholeStrength(const Player& player, int position);

/// Writes an item as every message that carries items does. Whose it is tells whether god equipment is awake.
void writeItem(engine::MessageWriter& out, const Item& item, const Player* owner = nullptr);

} // namespace localserver
