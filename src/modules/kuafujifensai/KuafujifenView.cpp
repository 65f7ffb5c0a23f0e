/*
 * Draws the main screen of the points contest from what the controller knows. Entering asks for
 * the standing and the prizes; CONTEST_INFO then makes initInfo read the controller's model and
 * fill the labels, the countdown and up to three opponent cards. Buttons and cards hand over to
 * the controller or open another screen, so no contest data is kept here.
 */
#include "modules/kuafujifensai/KuafujifenView.h"

#include "common/countDown.h"
#include "language/Texts.h"
#include "modules/fashion/FashionUtils.h"
#include "modules/kuafujifensai/HuoshengjiangliView.h"
#include "modules/kuafujifensai/KuafujifensaiController.h"
#include "modules/kuafujifensai/KuafujifensaiEvents.h"
#include "modules/kuafujifensai/ShangdianView.h"
#include "modules/mainUI/newDay.h"
#include "modules/pet/PetUtils.h"
#include "modules/role/RoleController.h"
#include "modules/role/servers.h"
#include "utils/daysLeft.h"

namespace mirevale::kuafujifensai {

KuafujifenView::KuafujifenView()
    : ScreenView("kuafujifen/kuafujifenView.xml") {
	auto& contest = KuafujifensaiController::getInstance();
	onTap("btn_shuaxin", [&contest] { contest.refreshOpponents(); });
	onTap("btn_add", [&contest] { contest.buyChallenge(); });
	onTap("btn_jiangli", [] { open<HuoshengjiangliView>(); });
	onTap("btn_paihang", [&contest] { contest.openRank(); });
	onTap("btn_shangdian", [] { open<ShangdianView>(); });
	// The cards stay hidden until initInfo has opponents to put on them.
	for (int place : {1, 2, 3}) find(fmt::format("pos{}", place))->setVisible(false);
	listen(CONTEST_INFO, [this] { initInfo(); });
	listen(NEW_DAY, [this, &contest] {
		// A hidden screen can leave this out, since onEnter asks anew when it is opened.
		if (isShown()) contest.reqMainInfo();
	});
}

void KuafujifenView::onEnter() {
	ScreenView::onEnter();
	auto& contest = KuafujifensaiController::getInstance();
	contest.reqMainInfo();
	contest.reqJiangli();
}

void KuafujifenView::initInfo() {
	const auto& known = KuafujifensaiController::getInstance().model.mainInfo;
	// What is being paid for changes it once more.
	if (!known) return;
	const ContestInfo& info = *known;
	setText("txt_jifen", std::to_string(info.jifen));
	setText("txt_xunzhang", std::to_string(info.xunzhang));
	setText("txt_shuaxincishu", std::to_string(info.shuaxin));
	setText("txt_tiaozhancishu", std::to_string(info.tiaozhan));
	// While the week is settled nobody knows how long that takes.
	constexpr int patience = 60;
	// An endTime of 0 or less counts as settling: the label then shows a fixed text for 60
	// seconds, after which onEnd asks again if the screen is still shown. With an endTime of 3600
	// the label counts down the real time instead.
	const bool settles = info.endTime <= 0;
	countDown(*find<Label>("txt_end_time"), settles ? patience : info.endTime,
	          {.format = [settles](double left) { return settles ? "结算中" : daysLeft(left); },
	           .onEnd =
	               [this] {
		               if (isShown()) KuafujifensaiController::getInstance().reqMainInfo();
	               }});
	for (size_t i = 0; i < 3; ++i) {
		auto card = find(fmt::format("pos{}", i + 1));
		// With two opponents, pos1 and pos2 are filled while pos3 is hidden and skipped, which
		// keeps the index inside the list. A fourth opponent would not be drawn.
		card->setVisible(i < info.duishou.size());
		if (card->visible()) fill(*card, info.duishou[i]);
	}
	find("nobody")->setVisible(info.duishou.empty());
}

void KuafujifenView::fill(Node& card, const ContestInfo::Opponent& opponent) {
	card.find<Label>("txt_fuwuqi")->setText(role::regionOf(opponent.who.server));
	card.find<Label>("txt_name")->setText(opponent.name);
	card.find<Label>("txt_zhanli")->setText(formatText(kuafujifen_lang["content7"], opponent.zhanli));
	card.find<Label>("txt_huode")->setText(formatText(pointsGain, opponent.huodejifen));
	card.find("img_yitiaozhan")->setVisible(opponent.status == 1);
	card.find("hint")->setVisible(opponent.status != 1);
	auto figure = card.find<Picture>("img_role");
	figure->setPath(fashion::FashionUtils::getHeadByType(opponent.fashion_type, opponent.profession));
	constexpr float height = 210;
	// Brings each figure to the same height: a picture 420 high is scaled by 0.5. The lower bound
	// of 1 prevents a division by zero when the picture has no height.
	figure->setScale(height / std::max(1.f, figure->size().height));

	// The light warns of who is stronger.
	const std::string kind = pet::PetUtils::getFightTotal() < opponent.zhanli ? "GodPet3" : "GodPet1";
	auto lights = card.find("node_eft");
	// The same card is filled again whenever new info comes, so the old light has to go first or
	// the lights would pile up.
	lights->removeChildren();
	auto light = UITools::createAnimate("godPet/" + kind, kind + "_", 0, 4, {.delay = 0.15, .forever = true});
	light->setScale(1.9f);
	lights->add(light);
	// The callback holds its own copy of the opponent, because the model's list may have been
	// replaced by the time of the tap.
	UITools::initButtonEvent2(card.find("panel_touch"),
	                          [opponent] { KuafujifensaiController::getInstance().tiaozhan(opponent); });
}

} // namespace mirevale::kuafujifensai
