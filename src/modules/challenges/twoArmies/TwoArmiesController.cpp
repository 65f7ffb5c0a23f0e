#include "modules/challenges/twoArmies/TwoArmiesController.h"

#include "modules/challenges/twoArmies/TwoArmiesJoinView.h"
#include "modules/challenges/twoArmies/TwoArmiesView.h"
#include "modules/challenges/twoArmies/twoArmies_lang.h"
#include "pieces/HomeIcons.h"
#include "playback/playOrTell.h"
#include "player/servers.h"
#include "ui/Features.h"
#include "ui/HomeEvents.h"
#include "ui/tell.h"

namespace mirevale::twoArmies {

TwoArmiesController::TwoArmiesController()
    : evening(38101, twoArmies_lang)
    , running(38100, twoArmies_lang) {
	the<Features>().announce("twoArmies", [this](int) { onEnter(); });
	listen(HOME_OPENED, [this](bool first) {
		if (first) running.ask();
	});
	// Not every server says that it is over.
	evening.askEvery(30);
	follows(running, [this](const Running& runs) {
		auto& icons = the<HomeIcons>();
		if (runs.now) return icons.show(HomeIcon::TwoArmies, {.word = "进行中"});
		icons.hide(HomeIcon::TwoArmies);
		endEvening();
	});
	follows(evening, [this](const EveningVo& now) {
		// The clocks of both may differ a little at the beginning.
		constexpr double tolerance = 60;
		if (now.begins > tolerance) endEvening();
		if (std::exchange(entering, -1) != the<ModulesManager>().visit()) return;
		if (now.begins > 0)
			open<TwoArmiesJoinView>();
		else
			open<TwoArmiesView>();
	});
}

void TwoArmiesController::onEnter() {
	entering = the<ModulesManager>().visit();
	evening.ask();
}

void TwoArmiesController::endEvening() {
	const auto* view = Singletons::current().find<TwoArmiesView>();
	if (!view || !view->isShown()) return;
	the<Features>().open("town");
	tell(twoArmies_lang["ended"]);
}

void TwoArmiesController::viewFightLog(const DuelVo& duel) {
	if (!duel.hasReport()) return;
	evening.order({.message = MessageWriter(38104).write<"s">(duel.key),
	               .alone = true,
	               .answered = [](MessageReader& in, bool here) {
		               auto report = in.read<FightReport>();
		               auto [server1, name1, server2, name2] = in.read<"hshs">();
		               playOrTell({.report = std::move(report),
		                           .attackers = withServer(server1, name1),
		                           .defenders = withServer(server2, name2),
		                           .title = "两军对决",
		                           .watched = true,
		                           .ground = "scene/copy/runbg9.jpg"},
		                          here);
	               }});
}

} // namespace mirevale::twoArmies
