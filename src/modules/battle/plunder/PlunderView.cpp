#include "modules/battle/plunder/PlunderView.h"

#include "engine/scene/Label.h"
#include "engine/scene/Picture.h"
#include "modules/battle/plunder/PlunderController.h"
#include "player/RoleUtils.h"
#include "ui/Alert.h"
#include "ui/countDown.h"
#include "ui/tell.h"

namespace mirevale::plunder {

namespace {

/// Shows how long somebody is still protected, and a sign beside it until that is over.
void showProtection(Label& label, const Ref<Node>& sign, double left, std::string before = {}) {
	sign->setVisible(left > 0);
	stopCountDown(label);
	label.setText("");
	if (left <= 0) return;
	countDown(label, left, {.before = std::move(before), .onEnd = [&label, sign = sign.get()] {
		                        label.setText("");
		                        sign->setVisible(false);
	                        }});
}

} // namespace

PlunderView::PlunderView()
    : PopupView("plunder/plunder.xml")
    , area(the<PlunderController>().area)
    , cells(find<ScrollView>("scrollView"), "plunder/role.xml", {.columns = 4, .gap = {8, 8}}) {
	// Until the list has come nobody is protected.
	find("roleStatus")->setVisible(false);
	setText("roleTimeLbl", "");
	onTap("findBtn", [this] {
		if (!area) return;
		if (area->roleList.empty()) return refuse("当前场景没有找到其他玩家");
		if (area->isNamed()) return refuse("已处于查询状态");
		the<PlunderController>().findRoleInfo();
	});
	onTap("buyBtn", [] { the<PlunderController>().buyCount(); });
	onTap("refreshBtn", [] { the<PlunderController>().refresh(); });
	keep(area.watch([this] { return isShown(); }, [this](const PlunderVo& now) { show(now); }));
}

void PlunderView::onEnter() {
	PopupView::onEnter();
	if (area) show(*area);
	// While a fight is under way, the list would tell how it ends.
	if (!area || !PlunderController::isFighting()) area.ask();
}

void PlunderView::show(const PlunderVo& now) {
	setText("countLbl", fmt::format("抢夺次数：{}次", now.count));
	showProtection(*find<Label>("roleTimeLbl"), find("roleStatus"), now.cdTime, "保护状态中：");
	cells.show(now.roleList.size(), [&](Node& cell, size_t place) {
		const PlunderVo::Role& role = now.roleList[place];
		showRole(cell, role);
		UITools::initListTap(cell.find("head"), find("scrollView"), [this, role] { challenge(role); });
	});
}

void PlunderView::showRole(Node& cell, const PlunderVo::Role& role) {
	cell.find<Picture>("head")->setPath(RoleUtils::headOf(role.job));
	const bool known = !role.name.empty();
	cell.find<Label>("name")->setText(known ? role.name : "？？？");
	cell.find<Label>("level")->setText(known ? RoleUtils::formatLevelString(role.level) : "可以掠夺");
	showProtection(*cell.find<Label>("time"), cell.find("status"), role.time);
}

void PlunderView::challenge(const PlunderVo::Role& role) {
	auto& controller = the<PlunderController>();
	if (area->cdTime > 0)
		the<Alert>().showAlert({.content = "你正在保护时间中，对其他玩家进行pk将取消保护状态",
		                        .confirm = [&controller, key = role.key] { controller.startPK(key); }});
	else if (role.time > 0)
		refuse("玩家被保护中");
	else
		controller.startPK(role.key);
}

} // namespace mirevale::plunder
