#pragma once

#include "core/TimeLeft.h"
#include "engine/net/MessageReader.h"

#include <algorithm>
#include <string>
#include <vector>

namespace mirevale::teamBattle {

/// Two teams that met in a round, and which of them won. An id of 0 is nobody: the other team had a bye.
struct RoundVo {
	int round = 0;
	struct Side {
		int id = 0;
		std::string name;
		int result = 0;
		bool operator==(const Side&) const = default;
	} sides[2];
	bool operator==(const RoundVo&) const = default;

	void read(engine::MessageReader& in) {
		std::tie(round, sides[0].id, sides[0].name, sides[0].result, sides[1].id, sides[1].name, sides[1].result) =
		    in.read<"hiscisc">();
	}
	bool isBye() const { return sides[0].id == 0 || sides[1].id == 0; }
	bool has(int team) const { return team != 0 && (sides[0].id == team || sides[1].id == team); }
};

/// How the event stands, and the player's place in it.
struct BattleVo {
	/// Until the fights begin; 0 while they go on.
	TimeLeft times;
	enum State { Alone, Searching, InTeam };
	int state = Alone;
	/// 0 while the first round is being paired.
	int round = 0;
	int team_id = 0, is_leader = 0;
	std::vector<RoundVo> rounds;

	void read(engine::MessageReader& in) {
		std::tie(times, state, round, team_id, is_leader) = in.read<"ichic">();
		rounds = in.list<RoundVo>();
	}
};

/// Somebody in a team.
struct MemberVo {
	engine::Key key;
	int turn = 0, turn_lv = 1, job = 1;
	std::string name;
	int fight_num = 0, is_leader = 0;
	/// The types of the pets and their stars.
	std::vector<std::tuple<int, int>> pets;

	void read(engine::MessageReader& in) {
		std::tie(key, turn, turn_lv, job, name, fight_num, is_leader) = in.read<"kchcsic">();
		// Their skills are shown nowhere.
		in.list<"H">();
		pets = in.list<"ic">();
	}
};

/// Who is in a team, its leader first, and what it is worth together.
struct TeamVo {
	/// 1, or why it can't be shown.
	int result = 0;
	int power = 0;
	std::vector<MemberVo> members;

	void read(engine::MessageReader& in) {
		result = in.read<"c">();
		// A refusal may end here.
		if (in.atEnd()) return;
		power = in.read<"i">();
		members = in.list<MemberVo>();
		std::ranges::stable_sort(members, [](const MemberVo& a, const MemberVo& b) {
			return a.is_leader != b.is_leader ? a.is_leader > b.is_leader : a.fight_num > b.fight_num;
		});
	}
	const MemberVo* leader() const { return !members.empty() && members[0].is_leader == 1 ? &members[0] : nullptr; }
};

} // namespace mirevale::teamBattle
