/*
 * Lets the player set the two ship filters, which live in the controller's model and are read back
 * from it on each entering.
 */
#include "modules/escortGoods/EscortGoodsSetting.h"

#include "engine/ui/CheckBox.h"
#include "modules/escortGoods/EscortGoodsController.h"

namespace mirevale::escortGoods {

EscortGoodsSetting::EscortGoodsSetting()
    : PopupView("escort/settingView.xml") {
	auto& model = the<EscortGoodsController>().model;
	// The boxes write to the model at once; sureBtn only asks for the ships anew and closes.
	find<CheckBox>("showChk")->onChange([&](bool checked) { model.ifgrab = checked; });
	find<CheckBox>("noChk")->onChange([&](bool checked) { model.isfriendgoods = checked; });
	onTap("sureBtn", [this] {
		the<EscortGoodsController>().request62002();
		onExit();
	});
}

void EscortGoodsSetting::onEnter() {
	PopupView::onEnter();
	const auto& model = the<EscortGoodsController>().model;
	find<CheckBox>("showChk")->setChecked(model.ifgrab);
	find<CheckBox>("noChk")->setChecked(model.isfriendgoods);
}

} // namespace mirevale::escortGoods
