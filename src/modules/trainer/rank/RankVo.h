#pragma once

#include "engine/net/MessageReader.h"

#include <string>
#include <vector>

namespace mirevale::rank {

/// The leaderboards, as the server numbers them.
enum Board {
	RANK_FIGHTNUM = 1, ///< Power, also of each job alone.
	RANK_CAREER1,
	RANK_CAREER2,
	RANK_CAREER3,
	RANK_GAME, ///< The arena.
	RANK_GUILD,
	RANK_EXP, ///< Levels.
	RANK_PET,
};

/// Who leads a board.
struct RankAllVo {
	void read(engine::MessageReader& message) { std::tie(type, who, career, name, num) = message.read<"ckcsI">(); }

	int type = 0;
	engine::Key who;
	int career = 0;
	std::string name;
	/// The power, or the level.
	uint32_t num = 0;
};

/// A place on a board. Each board tells a part of this.
struct RankVo {
	RankVo() = default;
	/// Reads a place as the board's messages have it.
	RankVo(Board board, engine::MessageReader& message);

	int rankNum = 0;
	/// The player; guilds have none.
	engine::Key who;
	/// The player's name, the leader's of a guild, or the pet's.
	std::string name;
	/// The guild's name, or that of the pet's trainer.
	std::string guildName;
	uint32_t fightNum = 0;
	int turn = 0, turn_lv = 0;
	int career = 0, fashion_type = 0;
	int pet_typeId = 0;
};

/// A leaderboard, from its first place on.
struct Leaderboard {
	void read(Board newBoard, engine::MessageReader& message);

	Board board = RANK_FIGHTNUM;
	std::vector<RankVo> places;
};
/// A leaderboard as the message tells it that begins with this board. Those of power share one, which says whose it is.
template <Board first>
struct BoardsFrom : Leaderboard {
	void read(engine::MessageReader& message) {
		const int which = first == RANK_FIGHTNUM ? std::clamp(int(message.read<"c">()), 0, RANK_CAREER3 - first) : 0;
		Leaderboard::read(Board(first + which), message);
	}
};

} // namespace mirevale::rank
