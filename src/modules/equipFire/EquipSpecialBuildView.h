#pragma once

#include "base/ScreenView.h"
#include "common/CustomTabbar.h"
#include "common/RowList.h"
#include "config/Equipment.h"
#include "modules/bag/GoodsInfo.h"
#include "modules/equipFire/EquipFireController.h"

namespace mirevale::equipFire {

/// The forge makes equipment out of smelting points: one offered item, which the player may have changed for another,
/// and god equipment of the role's next tier with one or two properties.
class EquipSpecialBuildView : public ScreenView {
public:
	EquipSpecialBuildView();

	void onEnter() override;
	void onExit() override;

private:
	enum Tab { Normal = 1, OneProperty, TwoProperties };

	void refresh();
	void showOffer(const BuildInfoVo& offer);
	void fill(Node& row, const Config::GodPiece& piece);
	void forge(const Config::GodPiece& piece);
	void askForAnother();
	/// Shows what was made for a moment, large.
	void admire(int type);

	Ref<CustomTabbar> tabs;
	RowList<> rows;
};

} // namespace mirevale::equipFire
