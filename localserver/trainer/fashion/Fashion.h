#pragma once

#include "config/Goods.h"
#include "localserver/Player.h"

namespace localserver {

/// The costumes in which a player's trainer can be seen. Each is known by a small number; the item that gives it has
/// the type 30000 + that number.
struct FashionState {
	static constexpr const char* name = "fashion";
	/// What everybody has: the look of the trainer's job.
	static constexpr int ownLook = 1;

	struct Costume {
		int strength = 0;
		/// Experience within that strength.
		int exp = 0;
		int stars = 0;
		FIELDS(strength, exp, stars);
	};
	/// Those that the player owns.
	std::map<int, Costume> costumes{{ownLook, {}}};
	int worn = ownLook;

	/// Dresses an invented player.
	void begin(Player& player);
	FIELDS(costumes, worn);
};

/// Whether items of a type give a costume when they are used.
bool isCostume(int itemType);
/// The item of a costume that a player doesn't have yet, or 0.
int newCostume(const Player& player, engine::Random& chance);
/// Gives a player the costume of an item and tells the client; false when the player owns it already.
bool winCostume(Player& player, int itemType);
/// Uses up so many items of a costume. What the player owns already becomes buttons, which raise costumes.
void useCostumes(Player& player, int itemType, int count);

/// What the worn costume and the suits that are complete add to the trainer and to all of its pets.
Config::GoodsAttributes fashionBonus(const Player& player);

} // namespace localserver
