#include "modules/tianGong/TianGongJoinView.h"

#include "common/countDown.h"
#include "common/tell.h"
#include "engine/base/Clock.h"
#include "engine/ui/Button.h"
#include "modules/role/RoleController.h"
#include "modules/tianGong/TianGongEvents.h"
#include "modules/tianGong/TianGongFightController.h"
#include "modules/tianGong/TianGongWords.h"
#include "utils/days.h"

namespace mirevale::tianGong {

TianGongJoinView::TianGongJoinView()
    : ScreenView("tianGong/tgjoinView.xml", {.tab = 1}) {
	onTap("joinBtn", [] {
		auto& armies = the<TianGongFightController>();
		if (!TianGongFightController::isCanJoin(armies.getCDTime())) return tell(TianGongWords["notToday"]);
		armies.join();
	});
	listen(ARMY_JOINED, [this] { updateButtonStatus(); });
}

void TianGongJoinView::onEnter() {
	ScreenView::onEnter();
	if (const auto* role = role::mainRole())
		find<Picture>("jobIcon")->setPath(fmt::format("role/role{}.png", std::clamp(role->job, 1, 3)));
	updateButtonStatus();
	countDown(*root, the<TianGongFightController>().getCDTime(), [this](int left) { showTime(left); });
}

void TianGongJoinView::onExit() {
	stopCountDown(*root);
	ScreenView::onExit();
}

void TianGongJoinView::updateButtonStatus() {
	const bool joined = the<TianGongFightController>().model.joinStatus == 1;
	find<Button>("joinBtn")->setTitle(std::string(TianGongWords[joined ? "joined" : "join"]));
}

void TianGongJoinView::showTime(int left) {
	if (left <= 0) return the<TianGongFightController>().openMainView();
	const bool can = TianGongFightController::isCanJoin(left);
	find("markLbl")->setVisible(!can);
	find("untilLbl")->setVisible(can);
	find<Button>("joinBtn")->setBright(can);
	setText("timeLbl",
	        can ? formatDownTime(left)
	            : formatText(TianGongWords["day"], TianGongWords.list("days")[weekdayOf(the<Clock>().now() + left)]));
}

} // namespace mirevale::tianGong
