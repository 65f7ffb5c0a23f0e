#pragma once

#include "config/Goods.h"
#include "engine/net/MessageReader.h"

#include <map>
#include <string>
#include <vector>

namespace mirevale {

/// One item that a player owns: what the server tells of it, joined with what its type is.
struct GoodsVo {
	/// The kinds of property lines.
	enum Group { Main = 1, Secondary = 2, Wash = 3, God = 4, GodActivation = 5 };
	/// A property that the item gives (GoodsPropArr names them). Of a wash line the third value is its colour; of a
	/// god activation it is 1 when active, and the fourth is the strengthening of all pieces that it takes.
	struct Property {
		int id = 0;
		double value = 0;
		int third = 0, fourth = 0;
	};
	/// A place for a rune stone; state 2 is open.
	struct Rune {
		int pos = 0, state = 0, stone = 0, type = 0, value = 0;
	};

	void read(engine::MessageReader& message);

	/// The type's row; a placeholder for one that the table lacks.
	const Config::GoodsRow& row() const { return Config::Goods[type_id]; }
	/// Equipment of pets, or, with fashion, what the role itself wears.
	bool isEquip() const { return type == 1; }

	engine::Key key;
	int type_id = 0, icon_id = 0;
	int location = 0; ///< ItemLocation.
	int petId = 0;    ///< The fight position, 1 to 6, of the pet that wears it.
	int num = 0, is_overdue = 0;
	int upgrade_level = 0, color = 0, fight_num = 0;
	int god_equip = 0, god_lv = 0, god_exp = 0, god_type = 0;
	/// The property lines by their group.
	std::map<int, std::vector<Property>> prop_array;
	std::vector<Rune> rune_array;
	int refine_lv = 0;

	// From the item's type; empty when the table lacks it.
	std::string name;
	int level = 0, type = 0, subtype = 0;
	int effect = 0; ///< What one of it is worth where it is spent, as the experience of a crystal.
	bool fashion = false;
};

} // namespace mirevale
