#pragma once

#include "engine/ui/CheckBox.h"
#include "modules/social/treasureShips/EscortGoodsController.h"
#include "ui/PopupView.h"

namespace mirevale::treasureShips {

/// Which ships the sea shows.
class EscortGoodsSetting : public PopupView {
public:
	EscortGoodsSetting()
	    : PopupView("treasureShips/settingView.xml") {
		auto& escort = the<EscortGoodsController>();
		find<CheckBox>("showChk")->onChange([&](bool checked) { escort.ifgrab = checked; });
		find<CheckBox>("noChk")->onChange([&](bool checked) { escort.isfriendgoods = checked; });
		onTap("sureBtn", [this] {
			the<EscortGoodsController>().ships.ask();
			onExit();
		});
	}

	void onEnter() override {
		PopupView::onEnter();
		const auto& escort = the<EscortGoodsController>();
		find<CheckBox>("showChk")->setChecked(escort.ifgrab);
		find<CheckBox>("noChk")->setChecked(escort.isfriendgoods);
	}
};

} // namespace mirevale::treasureShips
