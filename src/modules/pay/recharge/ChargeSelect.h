#pragma once

#include "ui/PopupView.h"

namespace mirevale::recharge {

/// Has the player choose how to pay, where a platform has several ways.
class ChargeSelect : public PopupView {
public:
	enum Way { Store = 1, Web };

	ChargeSelect()
	    : PopupView("recharge/chargeSelect.xml") {
		for (auto [name, chosenWay] : {std::pair("storeBtn", Store), {"webBtn", Web}})
			onTap(name, [this, way = chosenWay] {
				onExit();
				if (auto chosen = std::exchange(function, nullptr)) chosen(way);
			});
	}
	/// The function is called once with the chosen way.
	void setInfo(std::function<void(int way)> newFunction) { function = std::move(newFunction); }

private:
	std::function<void(int)> function;
};

} // namespace mirevale::recharge
