/*
 * Keeps what is known of the treasure ships up to date and sends attacks on them. The first
 * opening of the home screen asks for state; each state that comes asks for ships, and also for
 * trust when it is marked as trusted. attack() goes out as an order on state, and its answer ends
 * in a refusal or in a battle to play or tell.
 */
#include "modules/escortGoods/EscortGoodsController.h"

#include "base/ModulesManager.h"
#include "common/Features.h"
#include "common/tell.h"
#include "language/Texts.h"
#include "modules/bag/BagController.h"
#include "modules/escortGoods/EscortGoodsView.h"
#include "modules/fight/FightUtils.h"
#include "modules/fight/playOrTell.h"
#include "modules/mainUI/HomeEvents.h"
#include "modules/role/RoleController.h"

namespace mirevale::escortGoods {

EscortGoodsController::EscortGoodsController() {
	the<Features>().announce("escortGoods", [](int) {
		constexpr int least = 60;
		// A role that isn't known yet is refused like one below 60; exactly 60 may enter.
		if (!role::mainRole() || role::mainRole()->turn_lv < least)
			return refuse(formatText(other_lang["levelContent1"], least));
		open<EscortGoodsView>();
	});
	listen(HOME_OPENED, [this](bool first) {
		if (first) state.ask();
	});
	follows(state, [this](const EscortVo& now) {
		if (now.trusted) trust.ask();
		ships.ask();
	});
}

void EscortGoodsController::attack(const Key& owner, bool rescue) {
	enum Kind { Rob = 1, Rescue = 2 };
	state.order({.message = MessageWriter(62003).write<"kc">(owner, rescue ? Rescue : Rob),
	             .answered = [this](MessageReader& answer, bool here) {
		             enum { Won = 1, Lost = 9 };
		             const int result = answer.read<"c">();
		             // A lost battle was fought too, so 1 and 9 both go on to the report, while
		             // other results are refused.
		             if (result != Won && result != Lost) return state.refuse(result);
		             auto report = fight::FightUtils::analysisReport();
		             auto [attackers, defenders] = answer.read<"ss">();
		             // The rewards are looked at before report is moved away below.
		             if (!report.rewards.goods.empty()) bag::BagController::getInstance().request15001(LOCATION_BAG);
		             fight::playOrTell({.report = std::move(report),
		                                .attackers = attackers,
		                                .defenders = defenders,
		                                .title = "海上激战",
		                                .skip = fight::skipNever,
		                                .onLeave = [] {}},
		                               here);
	             }});
}

} // namespace mirevale::escortGoods
