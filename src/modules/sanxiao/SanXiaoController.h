#pragma once

#include "base/BaseController.h"
#include "modules/rank/Season.h"
#include "modules/sanxiao/SanXiaoAlgorithm.h"
#include "modules/sanxiao/SanXiaoVo.h"

namespace mirevale::sanxiao {

/// The match-three game: tells the server every move, which keeps the scores, the steps and the true board.
class SanXiaoController : public Controller<SanXiaoController> {
public:
	SanXiaoController();
	/// What was on its way is lost: only the server knows how the game stands.
	void onReconnect() override;

	struct Model {
		GameInfo info;
		/// Whether the price of steps is the present one: after each purchase the server tells it anew.
		bool priceKnown = false;
		Milestones jiangli;
		std::optional<Ranking> paihang;
		std::vector<RankBand> paihangjiangli;
	} model;

	/// Shows the ranking of the week and the titles that it brings.
	void showPaihang();

	/// Asks for the game as it stands, with the board.
	void request57001() { AskGame(57001); }
	/// Tells a move and what came of it; without a direction it is a step that the board takes by itself. False when it
	/// can't go out.
	bool request57002(Spot from, int direction, const std::vector<Removed>& removed, const Board& board);
	/// Buys steps, once or ten times.
	void request57003(int times) {
		if (SendFmtToGame<"c">(57003, times)) model.priceKnown = false;
	}
	void request57004() { AskGame(57004); }
	void request57005() { AskGame(57005); }
	void request57006() { AskGame(57006); }
	/// Takes the reward for reaching a score.
	void request57007(int score) { SendFmtToGame<"i">(57007, score); }
	/// Ends the game and begins another.
	void request57008() { SendFmtToGame(57008); }

private:
	void response57001();
	void response57002();
	void response57003();
	void response57004();
	void response57005();
	void response57006();
	void response57007();
	void response57008();

	rank::Season season();

	/// For each move without an answer, whether the board took it by itself.
	Pending<bool> moves;
};

} // namespace mirevale::sanxiao
