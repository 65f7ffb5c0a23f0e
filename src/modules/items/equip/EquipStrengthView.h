#pragma once

#include "pieces/EquipFigure.h"
#include "pieces/GoodsInfo.h"
#include "ui/ScreenView.h"

namespace mirevale::equip {

/// What the next strengthening of a piece takes, and the percentage that it adds to the main property.
struct StrengthNeed {
	void read(MessageReader& answer) { std::tie(stoneNum, coins, add) = answer.read<"iic">(); }
	int stoneNum = 0, coins = 0, add = 0;
};

/// Makes a piece of equipment stronger, a level with each press. open<EquipStrengthView>(piece)
class EquipStrengthView : public ScreenView {
public:
	EquipStrengthView();

	void setInfo(const GoodsVo& newPiece);
	void onEnter() override;

private:
	void update();
	void showNeed();
	void strengthen();

	GoodsVo piece;
	Known<StrengthNeed> need;
	Ref<EquipFigure> figure;
	Ref<GoodsInfo> info;
};

} // namespace mirevale::equip
