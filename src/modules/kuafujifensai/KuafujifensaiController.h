#pragma once

#include "base/BaseController.h"
#include "common/SeenPrices.h"
#include "modules/fight/AskedReplay.h"
#include "modules/kuafujifensai/KuafuduishouVo.h"
#include "modules/rank/Season.h"

namespace mirevale::kuafujifensai {

/// Leads the points contest, in which players of many servers meet all week: three opponents at a time, prizes for
/// victories, a ranking that is settled on Saturdays, and a shop for medals.
class KuafujifensaiController : public Controller<KuafujifensaiController> {
public:
	KuafujifensaiController();

	struct Model {
		/// Unknown from each spending on until it was told anew.
		SeenPrices<ContestInfo> mainInfo{[] { the<KuafujifensaiController>().reqMainInfo(); }};
		/// The player's victories, and what they bring.
		int shenglishu = 0;
		std::vector<WinTier> jiangli;
		/// The same of what the shop offers.
		SeenPrices<PointsShop> shangdianInfo{[] { the<KuafujifensaiController>().reqShangdian(); }};
	} model;

	void onEnter();
	void reqMainInfo() { AskGame(56001); }
	/// Other opponents: free as long as there are free refreshes, then for diamonds.
	void refreshOpponents();
	/// Asks the player whether to buy one more challenge.
	void buyChallenge();
	/// Challenges an opponent; the battle follows.
	void tiaozhan(const KuafuduishouVo& opponent);
	void reqJiangli() { AskGame(56004); }
	/// Takes the prize for so many victories.
	void reqGetShengliGift(int wins) { SendFmtToGame<"i">(56007, wins); }
	/// Shows the ranking and what its places win.
	void openRank();
	void reqShangdian() { AskGame(56020); }
	/// Buys an offer, if it is still there.
	void reqBuyItem(const PointsShop::Offer& offer);
	/// Pays for other offers, once the player has agreed to the price.
	void shuaxinshangdian();

private:
	void response56001();
	void response56002();
	void response56004();
	void response56005();
	void response56006();
	void response56007();
	void response56010();
	void response56011();
	void response56020();
	void response56021();
	/// Reads a result and tells the player what it means; whether it was a success.
	bool showStatus();

	/// The points for beating whom the player has challenged a moment ago, and in the battle that follows.
	Pending<int> challenged;
	int stake = 0;
	fight::AskedReplay battle;
	/// As SeasonView shows it.
	rank::Season season;
};

} // namespace mirevale::kuafujifensai
