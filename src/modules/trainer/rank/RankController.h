#pragma once

#include "modules/trainer/rank/RankVo.h"
#include "ui/BaseController.h"

namespace mirevale::rank {

/// Knows the leaderboards, which their own screen and the arena show.
class RankController : public BaseController {
public:
	RankController();

	/// Says whose power is shown: everybody's, or that of one job.
	void choosePower(Board board);

	/// Calls a function with the state to which a board belongs.
	template <class Function>
	void with(Board board, Function&& function) {
		switch (board) {
		case RANK_GAME:
			return function(arena);
		case RANK_GUILD:
			return function(guilds);
		case RANK_EXP:
			return function(levels);
		case RANK_PET:
			return function(pets);
		default:
			return function(power);
		}
	}

	Known<BoardsFrom<RANK_FIGHTNUM>> power;
	Known<BoardsFrom<RANK_GAME>> arena;
	Known<BoardsFrom<RANK_GUILD>> guilds;
	Known<BoardsFrom<RANK_EXP>> levels;
	Known<BoardsFrom<RANK_PET>> pets;

private:
	Board chosenPower = RANK_FIGHTNUM;
};

} // namespace mirevale::rank
