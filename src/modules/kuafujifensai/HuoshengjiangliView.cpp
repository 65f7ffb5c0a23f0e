/*
 * Lists in a popup what the week's victories bring. The constructor ties the popup to the
 * controller's prize record, and show builds the whole list anew from the record it is handed.
 * Taking a prize goes out as an order through that same record.
 */
#include "modules/kuafujifensai/HuoshengjiangliView.h"

#include "language/Texts.h"
#include "modules/activity/ActivityUtils.h"
#include "modules/kuafujifensai/KuafujifensaiController.h"

namespace mirevale::kuafujifensai {

HuoshengjiangliView::HuoshengjiangliView()
    : PopupView("kuafujifen/huoshengjiangli.xml")
    , list(find<ScrollView>("list_view")) {
	shows(the<KuafujifensaiController>().prizes, [this](const WinPrizes& now) { show(now); });
}

void HuoshengjiangliView::show(const WinPrizes& now) {
	setText("txt_shengli", formatText("本周胜场：%s", now.wins));
	std::vector<bag::Prize> prizes;
	for (const auto& tier : now.tiers)
		prizes.push_back({.title = formatText(kuafujifen_lang["content8"], tier.huoshengshu),
		                  .goods = activity::ActivityUtils::getGoodsInfo(tier.giftId),
		                  .state = bag::prizeState(tier.status, WinTier::Ready, WinTier::Taken),
		                  .take =
		                      [wins = tier.huoshengshu] {
			                      // The order names the tier by its number of wins, which is
			                      // captured by value because the callback outlives the loop.
			                      the<KuafujifensaiController>().prizes.order(
			                          {.message = MessageWriter(56007).write<"i">(wins), .done = tellDone});
		                      },
		                  .note = formatText(kuafujifen_lang["content3"], now.wins, tier.huoshengshu)});
	list.show(prizes);
}

} // namespace mirevale::kuafujifensai
