#pragma once

#include "base/PopupView.h"
#include "common/RowList.h"
#include "modules/bag/GoodsItem.h"
#include "modules/guardian/GuardianGrowthVo.h"

namespace mirevale::guardian {

/// What would come out of a guardian, before it is really taken apart. open<GuardianDecomposeResult>(preview)
class GuardianDecomposeResult : public PopupView {
public:
	GuardianDecomposeResult();

	void setInfo(const DecomposeVo& newPreview);

private:
	DecomposeVo preview;
	RowList<bag::GoodsItem> cells;
};

} // namespace mirevale::guardian
