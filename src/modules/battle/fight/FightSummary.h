#pragma once

#include "engine/net/MessageReader.h"

#include <array>
#include <vector>

namespace mirevale::fight {

/// What the battles of some time have brought, while the player was away or at once for diamonds.
struct FightSummary {
	struct Chest {
		int type, num;
		/// The keys that opened some of them, and what was inside.
		int cost, coins, golds;
	};
	static constexpr int offline = 0;

	int type = offline;
	int second = 0, scene_id = 0;
	int fight_num = 0, win_num = 0, lose_num = 0;
	int reward_exp = 0, reward_coin = 0;
	int last_level = 0, curr_level = 0;
	/// Equipment from white to orange: what was found, and what of it was sold.
	std::array<int, 5> dropped{}, sold{};
	int sell_coins = 0;
	std::vector<Chest> chest;

	void read(engine::MessageReader& in) {
		std::tie(type, second, scene_id, fight_num, win_num, lose_num, reward_exp, reward_coin) = in.read<"cihhhhii">();
		int rebirths, levelThen;
		std::tie(last_level, rebirths, levelThen, curr_level, rebirths, levelThen) = in.read<"hchhch">();
		for (auto* counts : {&dropped, &sold})
			for (int& count : *counts) count = in.read<"h">();
		sell_coins = in.read<"i">();
		for (auto [kind, num, cost, coins, golds] : in.list<"chhii">())
			chest.push_back({kind, num, cost, coins, golds});
	}
};

} // namespace mirevale::fight
