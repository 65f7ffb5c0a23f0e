#pragma once

#include "config/Table.h"

namespace mirevale::Config {

/// A guardian beast. Its kind has four of them with ids in a row; its chips are the item with the id plus 10000.
struct GuardianRow {
	int id = 0;
	std::string name = "神秘神兽";
	std::string desc;
	int quality = 1;   ///< Quality colour as an item, 1 to 5.
	int fate_type = 1; ///< The element, as for pets.
	int attr_type = 3; ///< The bias, as for pets.
	int hurt_type = 2; ///< 1 physical, 2 magic.
	int skill = 0;     ///< The skill it brings into battle.
	int chips = 1;     ///< Chips that make one.
	int coins = 0;     ///< Coins that making one costs.

	int key() const { return id; }
	int kind() const { return (id - 910001) / 4 + 1; }
	FIELDS(id, name, desc, quality, fate_type, attr_type, hurt_type, skill, chips, coins);
};

inline constexpr Table<"guardian", "Guardian", GuardianRow> Guardian;

} // namespace mirevale::Config
