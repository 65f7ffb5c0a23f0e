#pragma once

#include "base/ScreenView.h"
#include "modules/bag/GoodsInfo.h"
#include "modules/equip/EquipFigure.h"

namespace mirevale::equip {

/// Makes a piece of equipment stronger, a level with each press. open<EquipStrengthView>(piece)
class EquipStrengthView : public ScreenView {
public:
	EquipStrengthView();

	void setInfo(const bag::GoodsVo& piece);
	void onEnter() override;

private:
	/// Shows the piece and asks what its next level takes.
	void update();

	bag::GoodsVo piece;
	int64_t stones = 0;
	Ref<EquipFigure> figure;
	Ref<bag::GoodsInfo> info;
};

} // namespace mirevale::equip
