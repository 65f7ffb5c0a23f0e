#pragma once

#include "base/ScreenView.h"
#include "modules/bag/GoodsInfo.h"
#include "modules/equip/EquipEvents.h"
#include "modules/equip/EquipFigure.h"

#include <optional>

namespace mirevale::equip {

/// Makes a piece of equipment stronger, a level with each press. open<EquipStrengthView>(piece)
class EquipStrengthView : public ScreenView {
public:
	EquipStrengthView();

	void setInfo(const bag::GoodsVo& piece);
	void onEnter() override;

private:
	void update();
	void showNeed();

	bag::GoodsVo piece;
	/// What its next level takes, once that is known.
	std::optional<StrengthNeed> need;
	int64_t stones = 0;
	Ref<EquipFigure> figure;
	Ref<bag::GoodsInfo> info;
};

} // namespace mirevale::equip
