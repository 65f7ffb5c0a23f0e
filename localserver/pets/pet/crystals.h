#pragma once

#include "engine/net/MessageReader.h"
#include "localserver/Player.h"

namespace localserver {

/// The crystal that pets of a level eat.
int crystalFor(int level);

/// In lists of prizes and wares this type stands for the crystal that fits the player, and a rune stone of the first
/// level for one of its family that does, so that they are worth something to everybody: fitted() puts it in its place.
inline constexpr int anyCrystal = 1005;
int fittedType(int type, int level);
template <class Thing>
Thing fitted(const Player& player, Thing thing) {
	thing.type = fittedType(thing.type, player.level);
	return thing;
}

/// A level that energy crystals raise, with the experience within it.
struct CrystalLevel {
	int level = 0;
	int64_t exp = 0;

	/// What a level needs for the next one.
	static int64_t need(int level);
	/// What is missing until the highest level that is allowed.
	int64_t missing(int highest) const;
	void grow(int64_t more, int highest);

	FIELDS(level, exp);
};

/// Crystals out of a bag that are to be eaten, no more of them than can be used.
class CrystalMeal {
public:
	/// Reads a request's stacks ("ihhi").
	CrystalMeal(Player& player, engine::MessageReader& in);

	/// Chooses from the stacks what so much missing experience needs. False when one of them isn't there.
	bool choose(int64_t missing);
	/// What the chosen crystals give.
	int64_t exp() const { return gained; }
	bool empty() const { return eaten.empty(); }
	/// Takes them out of the bag.
	void eat();

private:
	struct Stack {
		engine::Key item;
		int count;
	};
	Player& player;
	std::vector<Stack> offered;
	/// How many of each stack.
	std::map<engine::Key, int> eaten;
	int64_t gained = 0;
};

} // namespace localserver
