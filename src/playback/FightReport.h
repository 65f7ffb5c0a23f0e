#pragma once

#include "playback/FightVo.h"
#include "playback/FighterVo.h"

namespace mirevale {

/// What the attackers get for a battle.
struct FightRewards {
	struct Goods {
		int id, num;
		/// What a chest held that was opened at once, or 0.
		int oid, onum;
	};
	struct SoldGoods {
		int id, num, coins;
	};

	/// 1 for a victory.
	int result = 0;
	int exps = 0, coins = 0;
	std::vector<Goods> goods;
	std::vector<SoldGoods> sellgoods;
	/// The last round of the battle; 0 when nobody did anything.
	int round = 0;

	void read(engine::MessageReader& in) {
		std::tie(result, exps, coins) = in.read<"cii">();
		for (auto [id, num, oid, onum] : in.list<"ihii">()) goods.push_back({id, num, oid, onum});
		for (auto [id, num, price] : in.list<"ihi">()) sellgoods.push_back({id, num, price});
	}
};

/// Somebody's turn: who acts, and whom that reaches.
struct FightAction {
	FightVo attack;
	std::vector<FightVo> defense_list;

	void read(engine::MessageReader& in) {
		attack.read(in);
		defense_list = in.list<FightVo>();
	}
};

/// A battle as it was decided, ready to be played back.
struct FightReport {
	std::vector<FighterVo> attackers, defensers;
	FightRewards rewards;
	std::vector<FightAction> reports;
	/// For the idle battle: the player's win rate in per cent, and seconds to wait in place of a battle.
	int rate = 0, interval = 0;

	void read(engine::MessageReader& in) {
		attackers = in.list<FighterVo>();
		defensers = in.list<FighterVo>();
		rewards.read(in);
		reports = in.list<FightAction>();
		if (!reports.empty()) rewards.round = reports.back().attack.round;
		std::tie(rate, interval) = in.read<"cc">();
	}
};

} // namespace mirevale
