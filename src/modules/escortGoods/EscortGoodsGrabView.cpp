/*
 * Shows one ship and lets the player rob it. setInfo() fills in what the ship itself tells; the
 * owner's level and power go through setData(), at once for the player's own ship, while for
 * others request62006 is sent. rob() checks what is known here before it sends request62003.
 */
#include "modules/escortGoods/EscortGoodsGrabView.h"

#include "common/tell.h"
#include "modules/escortGoods/EscortGoodsController.h"
#include "modules/pet/PetUtils.h"
#include "modules/role/RoleController.h"

namespace mirevale::escortGoods {

EscortGoodsGrabView::EscortGoodsGrabView()
    : PopupView("escort/grabView.xml") {
	onTap("startBtn", [this] {
		// The popup closes first, whatever rob() then decides.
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
	setText("state", safe ? std::string(EscortGoodsLang["state2"]) : formatText(EscortGoodsLang["state"], ship.times));
	enum { Rob = 1, Close = 2 };
	// Rob needs times above 0 and no protection. A cooling ship still gets that title, and rob()
	// answers the tap with a text.
	find<Button>("startBtn")
	    ->setTitle(std::string(EscortGoodsLang.list("button")[ship.times > 0 && !safe ? Rob : Close]));
	// Blanked so that the previous owner's values don't stand here until new ones come.
	setText("level", "");
	setText("fight", "");
	const auto* role = role::mainRole();
	if (role::isOwn(ship.owner))
		setData(ship.owner, role->turn_lv, static_cast<int>(pet::PetUtils::getFightTotal()));
	else
		the<EscortGoodsController>().request62006(ship.owner);
}

void EscortGoodsGrabView::setData(const Key& owner, int level, int power) {
	// Values for an earlier ship may come after another was opened, so those of other owners are
	// ignored.
	if (owner != ship.owner) return;
	setText("level", fmt::format("lv.{}", level));
	setText("fight", std::to_string(power));
}

void EscortGoodsGrabView::rob() {
	auto& escort = the<EscortGoodsController>();
	const auto& state = escort.model.state;
	constexpr int ownShip = 13;
	if (role::isOwn(ship.owner)) return tell(EscortGoodsLang.result(ownShip));
	if (!state) return;
	const auto texts = EscortGoodsLang.list("txt");
	if (state->grabTimes <= 0) return tell(texts[3]);
	if (ship.goodsstate == ShipVo::Protected || ship.times <= 0) return;
	if (ship.goodsstate == ShipVo::Cooling) return tell(texts[4]);
	constexpr bool rescue = false;
	escort.request62003(ship.owner, rescue);
}

} // namespace mirevale::escortGoods
