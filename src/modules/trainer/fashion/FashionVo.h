#pragma once

#include "engine/net/MessageReader.h"

#include <string>
#include <vector>

namespace mirevale::fashion {

/// A property by its number, and what it is worth.
struct Attribute {
	int code = 0, num = 0;
};
using Attributes = std::vector<Attribute>;

/// A costume, whether the player owns it or not.
struct FashionVo {
	void read(engine::MessageReader& message);

	/// Whether the player can wear it: it is owned, or will be once it is taken out of the bag.
	bool isAtHand() const;

	int type = 0;
	std::string name;
	bool owned = false, on = false;
	int stren_lv = 0;
	/// What it gives by itself, and what strengthening has added.
	Attributes attr_list, stren_list;
};

/// Costumes that belong together.
struct SuitVo {
	struct Part {
		int id = 0;
		bool owned = false;
	};
	void read(engine::MessageReader& message);

	int type = 0;
	std::string name;
	bool is_on = false;
	std::vector<Part> id_list;
	Attributes attr_list;
	int fight_num = 0;
};

/// All suits, the complete ones first, and what these give together.
struct CodexVo {
	void read(engine::MessageReader& message);

	std::vector<SuitVo> suit_list;
	Attributes attr_list;
};

/// So many items of a type.
struct Material {
	int type_id = 0, num = 0;
};

/// What the next strengthening of a costume takes and brings.
struct StrengthenVo {
	void read(engine::MessageReader& message);

	/// Whether the server would take it: 1, or the number of the text that says why not.
	int result = 1;
	int pre_lv = 0, nex_lv = 0, exp = 0, exp_need = 0, coins_need = 0;
	std::vector<Material> goods_list;
	Attributes pre_attr_list, nex_attr_list;
	/// There is no higher level.
	bool isFull() const { return result == 4; }
};

/// What the next star of a costume takes and brings.
struct UpstarVo {
	void read(engine::MessageReader& message);

	int result = 1;
	int star_lv_pre = 0, star_lv_aft = 0, coins_need = 0;
	std::vector<Material> goods_list;
	std::string desc_pre, desc_aft;
	/// It has all stars; it can have none.
	bool isFull() const { return result == 7; }
	bool isUnabled() const { return result == 9; }
};

/// The attributes of a message, by their numbers.
Attributes readAttributes(engine::MessageReader& message);

} // namespace mirevale::fashion
