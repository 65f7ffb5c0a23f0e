#include "modules/challenges/twoArmies/TwoArmiesJoinView.h"

#include "config/Feature.h"
#include "core/days.h"
#include "engine/base/Clock.h"
#include "engine/ui/Button.h"
#include "modules/challenges/twoArmies/TwoArmiesController.h"
#include "modules/challenges/twoArmies/TwoArmiesView.h"
#include "modules/challenges/twoArmies/twoArmies_lang.h"
#include "player/RoleController.h"
#include "ui/countDown.h"
#include "ui/tell.h"
#include "ui/withOpenings.h"

namespace mirevale::twoArmies {

TwoArmiesJoinView::TwoArmiesJoinView()
    : ScreenView("twoArmies/joinView.xml", {.tab = 1})
    , evening(the<TwoArmiesController>().evening) {
	onTap("joinBtn", [this] { join(); });
	setText("hours", withOpenings("每{twoArmies.days} {twoArmies.from}，G战队与R战队轮番对决"));
	shows(evening, [this](const EveningVo& now) {
		find<Button>("joinBtn")->setTitle(std::string(twoArmies_lang[now.joined ? "joined" : "join"]));
		if (now.begins > 0) countDown(*root, now.begins, [this](int left) { showTime(left); });
	});
}

void TwoArmiesJoinView::onEnter() {
	ScreenView::onEnter();
	if (const auto* role = mainRole())
		find<Picture>("jobIcon")->setPath(fmt::format("role/role{}.png", std::clamp(role->job, 1, 3)));
}

void TwoArmiesJoinView::onExit() {
	stopCountDown(*root);
	ScreenView::onExit();
}

void TwoArmiesJoinView::join() {
	if (!evening->takesNames()) return refuse(twoArmies_lang["notToday"]);
	evening.order({.message = MessageWriter(38102), .answered = [this](MessageReader& answer) {
		               enum { Done = 1, Joined };
		               const int result = answer.read<"c">();
		               if (result == Done || result == Joined) return tell(twoArmies_lang.result(result));
		               evening.refuse(result);
	               }});
}

void TwoArmiesJoinView::showTime(int left) {
	if (left <= 0) {
		// The way back from the evening leads past here.
		back();
		return void(open<TwoArmiesView>());
	}
	const bool can = evening->takesNames();
	find("markLbl")->setVisible(!can);
	find("untilLbl")->setVisible(can);
	find<Button>("joinBtn")->setBright(can);
	if (can) return setText("timeLbl", formatDownTime(left));
	// The next of its days, whatever moment the server tells.
	double day = the<Clock>().now() + left;
	for (int i = 1; i < 7 && !Config::hoursOf("twoArmies").isDay(day); ++i) day += oneDay;
	setText("timeLbl", formatText(twoArmies_lang["day"], twoArmies_lang.list("days")[weekdayOf(day)]));
}

} // namespace mirevale::twoArmies
