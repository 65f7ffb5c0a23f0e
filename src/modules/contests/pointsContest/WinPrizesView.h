#pragma once

#include "language/Texts.h"
#include "modules/contests/pointsContest/PointsContestController.h"
#include "modules/contests/pointsContest/RivalVo.h"
#include "pieces/ActivityUtils.h"
#include "pieces/PrizeList.h"
#include "ui/PopupView.h"

namespace mirevale::pointsContest {

/// What victories in the points contest bring.
class WinPrizesView : public PopupView {
public:
	WinPrizesView()
	    : PopupView("pointsContest/winPrizes.xml")
	    , list(find<ScrollView>("list_view")) {
		shows(the<PointsContestController>().prizes, [this](const WinPrizes& now) { show(now); });
	}

private:
	void show(const WinPrizes& now) {
		setText("txt_shengli", formatText("本周胜场：%s", now.wins));
		std::vector<Prize> prizes;
		for (const auto& tier : now.tiers)
			prizes.push_back({.title = formatText(pointsContest_lang["content8"], tier.huoshengshu),
			                  .goods = ActivityUtils::getGoodsInfo(tier.giftId),
			                  .state = prizeState(tier.status, WinTier::Ready, WinTier::Taken),
			                  .take =
			                      [wins = tier.huoshengshu] {
				                      the<PointsContestController>().prizes.order(
				                          {.message = MessageWriter(56007).write<"i">(wins), .done = tellDone});
			                      },
			                  .note = formatText(pointsContest_lang["content3"], now.wins, tier.huoshengshu)});
		list.show(prizes);
	}

	PrizeList list;
};

} // namespace mirevale::pointsContest
