#pragma once

#include "modules/social/worship/WorshipVo.h"
#include "pieces/PrizeList.h"
#include "ui/ScreenView.h"

namespace mirevale::worship {

/// The gifts that the king gets for praises.
class WorshipSelectView : public ScreenView {
public:
	WorshipSelectView();
	/// How often the king was praised.
	void setInfo(int praises);

private:
	void show(const std::vector<KingGiftVo>& now);

	Known<std::vector<KingGiftVo>> gifts;
	PrizeList prizes;
};

} // namespace mirevale::worship
