#pragma once

#include "player/PetVo.h"

#include <array>

namespace mirevale::pet {

/// What the next step of a pet's awakening takes and brings. Levels are ten times the stars plus the steps.
struct AwakenInfo {
	/// So many items, or a pet with at least so many stars.
	struct Need {
		int type_id = 7, num = 1;
		bool isPet() const { return type_id < 10; }
	};
	/// What wakes at a level.
	struct Talent {
		int level = 0;
		std::string desc;
	};
	using Props = std::array<int, 11>;

	void read(engine::MessageReader& message) {
		std::tie(golds, cur_level, next_level) = message.read<"icc">();
		for (auto* props : {&preProp, &nextProp})
			for (int& value : *props) value = message.read<"i">();
		for (auto* list : {&consume_list, &goods_list})
			for (auto [type, num] : message.list<"ii">()) list->push_back({type, num});
		for (auto& [level, desc] : message.list<"cs">()) talent_list.push_back({level, desc});
		std::ranges::stable_sort(talent_list, {}, &Talent::level);
	}
	/// Nothing more can be awakened.
	bool highest() const { return next_level <= cur_level; }
	/// What one of the four places takes; one that the server doesn't name takes a pet of seven stars.
	Need need(size_t place) const { return place < consume_list.size() ? consume_list[place] : Need(); }

	/// The price in coins.
	int golds = 0;
	int cur_level = 0, next_level = 0;
	/// The attributes now and then, in the order of names.
	Props preProp{}, nextProp{};
	static constexpr std::array<const char*, 11> names = {
	    "生命:", "攻击:", "防御:", "魔法:", "命中:", "闪躲:", "暴击:", "坚韧:", "物防:", "魔防:", "速度:"};
	/// What the places around the pet take, and what is taken besides.
	std::vector<Need> consume_list, goods_list;
	/// By their levels.
	std::vector<Talent> talent_list;
};

} // namespace mirevale::pet
