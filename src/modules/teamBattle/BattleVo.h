#pragma once

#include "engine/net/MessageReader.h"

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
	} sides[2];

	void read(engine::MessageReader& in) {
		std::tie(round, sides[0].id, sides[0].name, sides[0].result, sides[1].id, sides[1].name, sides[1].result) =
		    in.read<"hiscisc">();
	}
	bool isBye() const { return sides[0].id == 0 || sides[1].id == 0; }
	bool has(int team) const { return team != 0 && (sides[0].id == team || sides[1].id == team); }
};

/// How the event stands, and the player's place in it.
struct BattleVo {
	/// Seconds until the fights begin; 0 while they go on.
	int times = 0;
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

} // namespace mirevale::teamBattle
