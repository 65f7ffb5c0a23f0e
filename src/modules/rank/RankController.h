#pragma once

#include "base/BaseController.h"
#include "modules/rank/RankVo.h"

namespace mirevale::rank {

/// Leads the leaderboards.
class RankController : public Controller<RankController> {
public:
	RankController();

	struct Model {
		/// The leaders, by the boards' numbers.
		std::vector<RankAllVo> rankAllList;
		/// The boards that have come, each from its first place on.
		std::map<int, std::vector<RankVo>> boards;
	} model;

	/// Opens the leaderboards, from a level on.
	void onEnter();
	/// Asks who leads each board.
	void request23001() { AskGame(23001); }
	/// Asks for one board; RANK_MORE_LIST tells when it has come.
	void requestBoard(Board board);

private:
	void response23001();
	void response23002();
	void response23003() { readBoard(RANK_GAME); }
	void response23004() { readBoard(RANK_GUILD); }
	void response23005() { readBoard(RANK_EXP); }
	void response23006() { readBoard(RANK_PET); }
	void readBoard(Board board);
};

} // namespace mirevale::rank
