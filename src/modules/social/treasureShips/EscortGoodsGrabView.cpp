#include "modules/social/treasureShips/EscortGoodsGrabView.h"

#include "modules/social/treasureShips/EscortGoodsController.h"
#include "player/PetController.h"
#include "player/RoleController.h"
#include "ui/tell.h"

namespace mirevale::treasureShips {

EscortGoodsGrabView::EscortGoodsGrabView()
    : PopupView("treasureShips/grabView.xml")
    , strength(
          62006, [this](MessageWriter& question) { question.write<"k">(ship.owner); }, treasureShips_lang) {
	keep(strength.watch([this] { return isShown(); },
	                    [this](const OwnerVo& now) { showStrength(now.level, now.power); }));
	onTap("startBtn", [this] {
		onExit();
		rob();
	});
}

void EscortGoodsGrabView::setInfo(const ShipVo& newShip) {
	ship = newShip;
	const bool safe = ship.goodsstate == ShipVo::Protected;
	find<Picture>("pic")->setPath(ship.picture());
	setText("achieve", ship.cargo());
	setText("playerName", ship.name);
	setText("state",
	        safe ? std::string(treasureShips_lang["state2"]) : formatText(treasureShips_lang["state"], ship.times));
	enum { Rob = 1, Close = 2 };
	find<Button>("startBtn")
	    ->setTitle(std::string(treasureShips_lang.list("button")[ship.times > 0 && !safe ? Rob : Close]));
	setText("level", "");
	setText("fight", "");
	// What is on its way tells of another ship.
	strength.forget();
	if (isOwn(ship.owner))
		showStrength(mainRole()->level, the<PetController>().teamPower());
	else
		strength.ask();
}

void EscortGoodsGrabView::showStrength(int level, int64_t power) {
	setText("level", fmt::format("lv.{}", level));
	setText("fight", std::to_string(power));
}

void EscortGoodsGrabView::rob() {
	auto& escort = the<EscortGoodsController>();
	const auto& state = escort.state;
	constexpr int ownShip = 13;
	if (isOwn(ship.owner)) return refuse(treasureShips_lang.result(ownShip));
	if (!state) return;
	const auto texts = treasureShips_lang.list("txt");
	if (state->grabTimes <= 0) return refuse(texts[3]);
	if (ship.goodsstate == ShipVo::Protected || ship.times <= 0) return;
	if (ship.goodsstate == ShipVo::Cooling) return refuse(texts[4]);
	constexpr bool rescue = false;
	escort.attack(ship.owner, rescue);
}

} // namespace mirevale::treasureShips
