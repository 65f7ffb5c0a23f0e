#pragma once

#include "engine/net/MessageReader.h"

#include <map>

namespace mirevale {

/// One fighter in one action: what happened to it, and what it has afterwards.
struct FightVo {
	/// The first meaning is that for who acts, the second that for who is acted on.
	enum State {
		Plain = 0,
		Critical = 1,
		Dodged = 2,
		Stunned = 3, ///< Does not act; is stunned by this.
		Silenced = 4,
		Counter = 5, ///< This strikes back; it strikes back at once.
		Execution = 6,
		Reflection = 7,
		Redemption = 8,
		Immunity = 9,
		OtherImmunity = 10
	};
	/// What an amount means. Who acts shows gains and losses before its strike, the others after it.
	enum Hurt { Damage = 0, Gain = 1, Loss = 2, LaterGain = 3, OtherLaterGain = 4, Reflected = 5, Revenge = 6 };
	/// The value of relife for somebody who falls and comes back to life.
	static constexpr int comesBack = 11;

	struct ActiveBuff {
		int id, round;
	};

	int round = 1;
	engine::Key key;
	int hp_max = 0, hp = 0, mp_max = 0, mp = 0;
	int state = Plain;
	/// 1 for a combo: the damage of the first target has an amount for each hit.
	int is_double = 0;
	/// 0 for a plain attack.
	int skill_id = 0;
	int relife = 0;
	/// The amounts of each kind in their order.
	std::map<int, std::vector<int>> hurt;
	std::vector<ActiveBuff> buff;
	/// An entry for each effect that it resisted.
	std::vector<int> def_eff;

	/// The amounts of one kind; an empty list when there are none.
	const std::vector<int>& hurts(int kind) const {
		static const std::vector<int> none;
		auto found = hurt.find(kind);
		return found == hurt.end() ? none : found->second;
	}

	void read(engine::MessageReader& in) {
		round = in.read<"c">();
		std::tie(key, hp_max, hp, mp_max, mp, state, is_double, skill_id, relife) = in.read<"kiiiiccHc">();
		for (auto [kind, amount] : in.list<"ci">()) hurt[kind].push_back(amount);
		for (auto [buffId, rounds] : in.list<"hc">()) buff.push_back({buffId, rounds});
		def_eff = in.list<"c">();
	}
};

} // namespace mirevale
