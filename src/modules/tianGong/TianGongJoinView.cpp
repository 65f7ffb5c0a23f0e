/*
 * Counts down to the evening and lets the player register until then. It shares the controller's
 * knowledge of the evening, so an answer to either reaches this screen. When the time is up, it
 * gives way to the fight.
 */
#include "modules/tianGong/TianGongJoinView.h"

#include "common/countDown.h"
#include "common/tell.h"
#include "engine/base/Clock.h"
#include "engine/ui/Button.h"
#include "modules/role/RoleController.h"
#include "modules/tianGong/TianGongFightController.h"
#include "modules/tianGong/TianGongFightView.h"
#include "modules/tianGong/TianGongWords.h"
#include "utils/days.h"

namespace mirevale::tianGong {

TianGongJoinView::TianGongJoinView()
    : ScreenView("tianGong/tgjoinView.xml", {.tab = 1})
    , evening(the<TianGongFightController>().evening) {
	onTap("joinBtn", [this] { join(); });
	shows(evening, [this](const EveningVo& now) {
		find<Button>("joinBtn")->setTitle(std::string(TianGongWords[now.joined ? "joined" : "join"]));
		// An evening that has already begun starts no countdown here.
		if (now.begins > 0) countDown(*root, now.begins, [this](int left) { showTime(left); });
	});
}

void TianGongJoinView::onEnter() {
	ScreenView::onEnter();
	// Jobs outside 1 to 3 are drawn with the nearest picture, so 0 uses that of job 1.
	if (const auto* role = role::mainRole())
		find<Picture>("jobIcon")->setPath(fmt::format("role/role{}.png", std::clamp(role->job, 1, 3)));
}

void TianGongJoinView::onExit() {
	stopCountDown(*root);
	ScreenView::onExit();
}

void TianGongJoinView::join() {
	// The button can be tapped while it is dim, so the rule is checked here too.
	if (!evening->takesNames()) return refuse(TianGongWords["notToday"]);
	evening.order({.message = MessageWriter(38102), .answered = [this](MessageReader& answer) {
		               enum { Done = 1, Joined };
		               const int result = answer.read<"c">();
		               // Being registered already is told like a success; other results go the way
		               // of refusals.
		               if (result == Done || result == Joined) return tell(TianGongWords.result(result));
		               evening.refuse(result);
	               }});
}

void TianGongJoinView::showTime(int left) {
	if (left <= 0) {
		// The way back from the evening leads past here.
		back();
		return void(open<TianGongFightView>());
	}
	// While names are taken the exact time shows, otherwise only the day of the next evening.
	const bool can = evening->takesNames();
	find("markLbl")->setVisible(!can);
	find("untilLbl")->setVisible(can);
	find<Button>("joinBtn")->setBright(can);
	if (can) return setText("timeLbl", formatDownTime(left));
	// The next of its days: Tuesday, Thursday or Saturday.
	constexpr int tomorrow = 72'000;
	constexpr int days[] = {2, 2, 2, 4, 4, 6, 6};
	// More than 20 hours left means today's turn is over or not due, so the search starts
	// tomorrow. On day 2 with 100000 seconds left, place 3 gives 4; with 3600 left, place 2 gives
	// 2. Day 6 wraps round to place 0, which gives 2.
	const auto day = static_cast<size_t>(weekdayOf(the<Clock>().now()) + (left > tomorrow ? 1 : 0)) % std::size(days);
	setText("timeLbl", formatText(TianGongWords["day"], TianGongWords.list("days")[days[day]]));
}

} // namespace mirevale::tianGong
