#pragma once

#include "engine/net/MessageReader.h"

#include <algorithm>
#include <vector>

namespace mirevale::trial {

/// A level of the trial.
struct LevelVo {
	int level = 1;
	/// Above 0 when it is cleared.
	int state = 0;
	/// How many groups wait there.
	int attackNum = 0;
	int canEnter = 0;

	void read(engine::MessageReader& in) { std::tie(level, state, attackNum, canEnter) = in.read<"cccc">(); }
};

/// How many attempts are left today, and the levels in their order.
struct TrialVo {
	int count = 0;
	std::vector<LevelVo> levels;

	void read(engine::MessageReader& in) {
		count = in.read<"c">();
		levels = in.list<LevelVo>();
		std::ranges::sort(levels, {}, &LevelVo::level);
	}
};

/// A group of monsters in a level.
struct GroupVo {
	enum Drop { Nothing, Achieve, Gift };
	int ishit = 0, dropstate = 0;
	/// The picture and the element of who leads it.
	int showID = 0, race = 0;
	int pos = 0;

	void read(engine::MessageReader& in) { std::tie(ishit, dropstate, showID, race, pos) = in.read<"ccicc">(); }
};

/// A level from within: its groups, how many of them are beaten, and its chest.
struct GroupsVo {
	/// Diamonds for the next chest.
	int cost = 0;
	int nowPos = 0, canopen = 0;
	std::vector<GroupVo> groups;

	void read(engine::MessageReader& in) {
		std::tie(cost, nowPos, canopen) = in.read<"icc">();
		groups = in.list<GroupVo>();
		std::ranges::sort(groups, {}, &GroupVo::pos);
	}
	/// Whether the chest has nothing left for today.
	bool isEmptied() const { return canopen != 1 && !groups.empty() && nowPos >= std::ssize(groups); }
};

/// What a pet has left in the trial.
struct PetStateVo {
	enum State { Dead, Fit, Tired };
	int petstate = Fit;
	engine::Key pet;
	int hp = 0, mp = 0, hpmax = 0, mpmax = 0;

	void read(engine::MessageReader& in) { std::tie(petstate, pet, hp, mp, hpmax, mpmax) = in.read<"ckiiii">(); }
};

/// Somebody in the group that stands next.
struct MonsterVo {
	int monsterPos = 0, monsterID = 0, monsterrace = 1;
	int hp = 0, hpmax = 0;

	void read(engine::MessageReader& in) {
		std::tie(monsterPos, monsterID, monsterrace, hp, hpmax) = in.read<"cicii">();
	}
};

} // namespace mirevale::trial
