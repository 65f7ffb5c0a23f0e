#include "modules/social/treasureShips/EscortGoodsController.h"

#include "modules/social/treasureShips/EscortGoodsView.h"
#include "playback/FightUtils.h"
#include "playback/playOrTell.h"
#include "ui/Features.h"
#include "ui/HomeEvents.h"
#include "ui/ModulesManager.h"
#include "ui/tell.h"

namespace mirevale::treasureShips {

EscortGoodsController::EscortGoodsController() {
	the<Features>().announce("treasureShips", [](int) { open<EscortGoodsView>(); });
	listen(HOME_OPENED, [this](bool first) {
		if (first) state.ask();
	});
	// Others arrive, set sail, are robbed and have the sun shine meanwhile.
	state.askEvery(30);
	follows(state, [this](const SeaVo& now) {
		if (now.trusted) trust.ask();
		ships.ask();
	});
}

void EscortGoodsController::attack(const Key& owner, bool rescue) {
	enum Kind { Rob = 1, Rescue = 2 };
	state.order({.message = MessageWriter(62003).write<"kc">(owner, rescue ? Rescue : Rob),
	             .alone = true,
	             .answered = [this](MessageReader& answer, bool here) {
		             enum { Won = 1, Lost = 9 };
		             const int result = answer.read<"c">();
		             if (result != Won && result != Lost) return state.refuse(result);
		             auto report = FightUtils::analysisReport();
		             auto [attackers, defenders] = answer.read<"ss">();
		             playOrTell({.report = std::move(report),
		                         .attackers = attackers,
		                         .defenders = defenders,
		                         .title = "海上激战",
		                         .skip = skipNever,
		                         .ground = "escort/res/deck.png",
		                         .onLeave = [] {}},
		                        here);
	             }});
}

} // namespace mirevale::treasureShips
