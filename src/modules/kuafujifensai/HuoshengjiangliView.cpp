#include "modules/kuafujifensai/HuoshengjiangliView.h"

#include "language/Texts.h"
#include "modules/activity/ActivityUtils.h"
#include "modules/kuafujifensai/KuafujifensaiController.h"
#include "modules/kuafujifensai/KuafujifensaiEvents.h"

namespace mirevale::kuafujifensai {

HuoshengjiangliView::HuoshengjiangliView()
    : PopupView("kuafujifen/huoshengjiangli.xml")
    , list(find<ScrollView>("list_view")) {
	listen(CONTEST_PRIZES, [this] { setInfo(); });
}

void HuoshengjiangliView::onEnter() {
	PopupView::onEnter();
	KuafujifensaiController::getInstance().reqJiangli();
}

void HuoshengjiangliView::setInfo() {
	const auto& model = KuafujifensaiController::getInstance().model;
	setText("txt_shengli", formatText("本周胜场：%s", model.shenglishu));
	std::vector<bag::Prize> prizes;
	for (const auto& tier : model.jiangli)
		prizes.push_back(
		    {.title = formatText(kuafujifen_lang["content8"], tier.huoshengshu),
		     .goods = activity::ActivityUtils::getGoodsInfo(tier.giftId),
		     .state = bag::prizeState(tier.status, WinTier::Ready, WinTier::Taken),
		     .take = [wins = tier.huoshengshu] { KuafujifensaiController::getInstance().reqGetShengliGift(wins); },
		     .note = formatText(kuafujifen_lang["content3"], model.shenglishu, tier.huoshengshu)});
	list.show(prizes);
}

} // namespace mirevale::kuafujifensai
