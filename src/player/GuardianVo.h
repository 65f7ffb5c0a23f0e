#pragma once

#include "engine/net/MessageReader.h"

#include <string>
#include <vector>

namespace mirevale {

/// One guardian beast: what it is, how far it has grown, and whether it fights or protects a pet.
struct GuardianVo {
	void read(engine::MessageReader& message);

	engine::Key key;
	/// Its item type, 910001 upward, which also names its pictures.
	int type_id = 0;
	std::string name;
	int color = 0, damage_type = 0;
	/// The quality by which its wings are chosen.
	int quantity = 0;
	int level = 0, exp = 0, exp_max = 0;
	int star_lv = 0;
	int on_fight = 0;
	/// The entry of the pet bar, 1 to 6, that it protects, or 0.
	int pos = 0;
	int fight_num = 0;
	/// How far it is refined.
	int kami_lv = 0, kami_exp = 0;
	std::vector<int> skill_list;
	struct Attribute {
		int code = 0, num = 0;
	};
	std::vector<Attribute> attr_list;
};

/// All guardians of a player: the one that fights first, then those that protect, then the others, the strongest first.
struct GuardianTeam {
	void read(engine::MessageReader& message);

	/// The one that fights, the one that protects an entry of the pet bar, 1 to 6, or the one with this key; or
	/// nothing.
	const GuardianVo* fighting() const;
	const GuardianVo* protector(int entry) const;
	const GuardianVo* find(const engine::Key& key) const;
	/// The power of all that fight or protect.
	int64_t power() const;

	std::vector<GuardianVo> all;
};

} // namespace mirevale
