#pragma once

#include "base/BaseController.h"
#include "common/SeenPrices.h"
#include "modules/answer/AnswerVo.h"
#include "modules/rank/Season.h"

#include <optional>

namespace mirevale::answer {

/// Leads the daily quiz.
class AnswerController : public Controller<AnswerController> {
public:
	AnswerController();

	struct Model {
		/// Nothing until it has come.
		std::optional<AnswerInfo> info;
		/// Right answers that count for the prizes.
		int curNum = 0;
		std::vector<AnswerReward> rewards;
		/// The player's points and place this week, 0 for none and below that unknown, and the seconds until the
		/// week ends.
		int jifen = 0, paiming = -1, shijian = 0;
		std::vector<AnswerRank> ranking;
		std::vector<AnswerBand> bands;
		/// Its goods change with every purchase, and when the player pays for others.
		SeenPrices<AnswerShop> shop{[] { the<AnswerController>().reqAnswerShopInfo(); }};
	} model;

	void onEnter();
	/// An answer may have been lost on its way.
	void onReconnect() override;
	/// Shows the week's ranking and what it brings.
	void openRanking();

	void reqAnswerInfo() { AskGame(61300); }
	/// Answers with the chosen options, from 1.
	bool reqSubmitAnswer(const AnswerInfo& question, const std::vector<int>& options);
	void reqAnswerRewardsInfo() { AskGame(61302); }
	void reqGetAnswerReward(int needNum) { SendFmtToGame<"h">(61303, needNum); }
	void reqAnswerRankInfo() { AskGame(61304); }
	void reqAnswerRankRewardInfo() { AskGame(61305); }
	void reqAnswerShopInfo() { AskGame(61306); }
	/// Buys something, if it is still on offer.
	void reqBuyItem(const AnswerOffer& offer);
	/// Other goods for points.
	void reqRefreshShop();

private:
	void response61300();
	void response61301();
	void response61302();
	void response61303();
	void response61304();
	void response61305();
	void response61306();
	void response61307();
	void response61308();
	rank::Season season();
	/// Tells what a code means.
	static void showMsg(int code);
};

/// Tells something in the colour of the quiz.
void tellViolet(std::string_view text);

} // namespace mirevale::answer
