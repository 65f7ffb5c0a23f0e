/*
 * Lists the players on the same map and lets the player challenge them, search for names, buy
 * fights or refresh. What it shows comes from the controller's pkVo, drawn on entry and at each
 * SAME_SCENE_LIST. Taps that cost something first ask for consent and then call the controller,
 * whose answers lead back here through the same event.
 */
#include "modules/fight/FightSameSceneView.h"

#include "common/Alert.h"
#include "common/countDown.h"
#include "common/tell.h"
#include "engine/scene/Label.h"
#include "engine/scene/Picture.h"
#include "modules/fight/SameSceneController.h"
#include "modules/role/RoleUtils.h"

namespace mirevale::fight {

namespace {

void ask(std::string question, std::function<void()> confirm) {
	Alert::getInstance().showAlert({.content = std::move(question), .confirm = std::move(confirm)});
}

/// Shows how long somebody is still protected, and a sign beside it until that is over.
void showProtection(Label& label, const Ref<Node>& sign, const Protection& protection, std::string before = {}) {
	const double left = protection.left();
	sign->setVisible(left > 0);
	// The label may still count down from an earlier fill. That has to end first, or it would go
	// on writing here and hide the sign at its own end.
	stopCountDown(label);
	label.setText("");
	if (left <= 0) return;
	// The callback keeps a plain reference and a plain pointer, so both nodes must live as long as
	// the countdown.
	countDown(label, left, {.before = std::move(before), .onEnd = [&label, sign = sign.get()] {
		                        label.setText("");
		                        sign->setVisible(false);
	                        }});
}

} // namespace

FightSameSceneView::FightSameSceneView()
    : PopupView("fight/areaPane.xml")
    , cells(find<ScrollView>("scrollView"), "fight/areaRole.xml", {.columns = 4, .gap = {8, 8}}) {
	// Until the list has come nobody is protected.
	find("roleStatus")->setVisible(false);
	setText("roleTimeLbl", "");
	auto& controller = the<SameSceneController>();
	onTap("findBtn", [&] {
		if (!controller.pkVo || controller.pkVo->roleList.empty())
			tell("当前场景没有找到其他玩家");
		else if (findStatus())
			refuse("已处于查询状态");
		else
			ask("是否消耗500钻石显示玩家名称和等级？", [&] { controller.findRoleInfo(); });
	});
	onTap("buyBtn", [&] {
		// Without a known price there is nothing to ask consent for; the list brings the price,
		// and the next tap can ask.
		if (!controller.fightPrice) return controller.getRoleList();
		// The price is copied when the question opens, so buyCount gets the amount the player
		// agreed to, even if another is told meanwhile.
		ask(fmt::format("是否花费{}钻石购买一次掠夺次数？", *controller.fightPrice),
		    [&, golds = *controller.fightPrice] { controller.buyCount(golds); });
	});
	onTap("refreshBtn", [&] {
		if (controller.pkVo)
			ask(fmt::format("是否花费{}金币刷新当前列表？", controller.pkVo->needCoinRefresh),
			    [&] { controller.refresh(); });
	});
	listen(SAME_SCENE_LIST, [this] { updateView(); });
}

void FightSameSceneView::onEnter() {
	PopupView::onEnter();
	updateView();
}

bool FightSameSceneView::findStatus() const {
	const auto& vo = the<SameSceneController>().pkVo;
	// One name is enough to count as searched, since names stay empty until they are paid for.
	return vo && std::ranges::any_of(vo->roleList, [](const auto& role) { return !role.name.empty(); });
}

void FightSameSceneView::updateView() {
	const auto& vo = the<SameSceneController>().pkVo;
	// Before the first list the constructor's state stays: no sign and no time.
	if (!vo) return;
	find("markLbl")->setVisible(vo->roleList.empty());
	setText("countLbl", fmt::format("抢夺次数：{}次", vo->count));
	showProtection(*find<Label>("roleTimeLbl"), find("roleStatus"), vo->cdTime, "保护状态中：");
	cells.show(vo->roleList.size(), [&](Node& cell, size_t place) {
		showRole(cell, vo->roleList[place]);
		// The tap keeps only the place in the list, which challenge checks against the list of
		// that moment.
		UITools::initListTap(cell.find("head"), find("scrollView"), [this, place] { challenge(place); });
	});
}

void FightSameSceneView::showRole(Node& cell, const SameSceneVo::Role& role) {
	cell.find<Picture>("head")->setPath(fmt::format("icon/head/role/role{}.png", role.job));
	const bool known = !role.name.empty();
	// Levels count anew from every hundredth.
	constexpr int turn = 100;
	cell.find<Label>("name")->setText(known ? role.name : "？？？");
	// Level 123 is passed on as 23, and an unnamed player shows no level at all.
	cell.find<Label>("level")->setText(known ? role::RoleUtils::formatLevelString(role.level % turn) : "");
	showProtection(*cell.find<Label>("time"), cell.find("status"), role.time);
}

void FightSameSceneView::challenge(size_t place) {
	auto& controller = the<SameSceneController>();
	// The list may have become shorter or gone since the row was drawn.
	if (!controller.pkVo || place >= controller.pkVo->roleList.size()) return;
	// This is a copy because the question can stay open while a new list replaces pkVo; a
	// reference would then point into freed memory.
	const SameSceneVo::Role role = controller.pkVo->roleList[place];
	if (controller.pkVo->cdTime.left() > 0)
		ask("你正在保护时间中，对其他玩家进行pk将取消保护状态", [&controller, role] { controller.startPK(role); });
	else if (role.time.left() > 0)
		tell("玩家被保护中");
	else
		controller.startPK(role);
}

} // namespace mirevale::fight
