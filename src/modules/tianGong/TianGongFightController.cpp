/*
 * Turns what the server says about the event into an icon on the home screen and into the right
 * view. Choosing the feature only asks for the evening; the answer opens the registration or the
 * fight. A change in either of the two followed values can also close a fight that is over.
 */
#include "modules/tianGong/TianGongFightController.h"

#include "common/Features.h"
#include "common/tell.h"
#include "modules/fight/playOrTell.h"
#include "modules/mainUI/HomeEvents.h"
#include "modules/mainUI/HomeIcons.h"
#include "modules/role/servers.h"
#include "modules/tianGong/TianGongFightView.h"
#include "modules/tianGong/TianGongJoinView.h"
#include "modules/tianGong/TianGongWords.h"

namespace mirevale::tianGong {

TianGongFightController::TianGongFightController()
    : evening(38101, TianGongWords)
    , running(38100, TianGongWords) {
	the<Features>().announce("tianGong", [this](int) { onEnter(); });
	listen(HOME_OPENED, [this](bool first) {
		if (first) running.ask();
	});
	follows(running, [this](const Running& runs) {
		auto& icons = the<mainUI::HomeIcons>();
		if (runs.now) return icons.show(mainUI::HomeIcon::TwoArmies, {.word = "进行中"});
		icons.hide(mainUI::HomeIcon::TwoArmies);
		endEvening();
	});
	follows(evening, [this](const EveningVo& now) {
		// The clocks of both may differ a little at the beginning.
		constexpr double tolerance = 60;
		// With 90 seconds left the open fight is closed; with 30 it stays.
		if (now.begins > tolerance) endEvening();
		// Taking the number out and leaving -1 lets one choice open one view at most. It must also
		// equal the present visit, so a late answer opens nothing for a player who has gone
		// elsewhere.
		if (std::exchange(entering, -1) != the<ModulesManager>().visit()) return;
		if (now.begins > 0)
			open<TianGongJoinView>();
		else
			open<TianGongFightView>();
	});
}

void TianGongFightController::onEnter() {
	entering = the<ModulesManager>().visit();
	evening.ask();
}

void TianGongFightController::endEvening() {
	// A player who isn't looking at the fight is neither moved nor told.
	const auto* view = Singletons::current().find<TianGongFightView>();
	if (!view || !view->isShown()) return;
	the<Features>().open("mainUI");
	tell(TianGongWords["ended"]);
}

void TianGongFightController::viewFightLog(const DuelVo& duel) {
	if (!duel.hasReport()) return;
	evening.order({.message = MessageWriter(38104).write<"s">(duel.key), .answered = [](MessageReader& in, bool here) {
		               // The report comes before the names in the message, so it has to be read
		               // first.
		               auto report = in.read<fight::FightReport>();
		               auto [server1, name1, server2, name2] = in.read<"hshs">();
		               fight::playOrTell({.report = std::move(report),
		                                  .attackers = role::withServer(server1, name1),
		                                  .defenders = role::withServer(server2, name2),
		                                  .title = "两军对决",
		                                  .watched = true,
		                                  .ground = "scene/copy/runbg2.jpg"},
		                                 here);
	               }});
}

} // namespace mirevale::tianGong
