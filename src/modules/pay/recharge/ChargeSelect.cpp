/*
 * Closes the pop-up on a tap and passes the way of that button to the stored function, once.
 */
#include "modules/pay/recharge/ChargeSelect.h"

namespace mirevale::recharge {

ChargeSelect::ChargeSelect()
    : PopupView("recharge/chargeSelect.xml") {
	for (auto [name, chosenWay] : {std::pair("storeBtn", Store), {"webBtn", Web}})
		onTap(name, [this, way = chosenWay] {
			onExit();
			if (auto chosen = std::exchange(function, nullptr)) chosen(way);
		});
}

} // namespace mirevale::recharge
