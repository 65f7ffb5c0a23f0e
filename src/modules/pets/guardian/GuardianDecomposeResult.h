#pragma once

#include "modules/pets/guardian/GuardianGrowthVo.h"
#include "pieces/GoodsItem.h"
#include "ui/PopupView.h"
#include "ui/RowList.h"

namespace mirevale::guardian {

/// What would come out of a guardian and what that costs, before the player has it taken apart:
/// open<GuardianDecomposeResult>(rewards, cost, [this] { decompose(); })
class GuardianDecomposeResult : public PopupView {
public:
	GuardianDecomposeResult();

	void setInfo(const DecomposeVo& newPreview, int cost, std::function<void()> newConfirm);

private:
	DecomposeVo preview;
	std::function<void()> confirm;
	RowList<GoodsItem> cells;
};

} // namespace mirevale::guardian
