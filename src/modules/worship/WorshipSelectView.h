#pragma once

#include "base/ScreenView.h"
#include "modules/bag/PrizeList.h"
#include "modules/worship/WorshipVo.h"

namespace mirevale::worship {

/// The gifts that the king gets for praises.
class WorshipSelectView : public ScreenView {
public:
	WorshipSelectView();
	/// How often the king was praised.
	void setInfo(int praises);

private:
	void show(const std::vector<KingGiftVo>& now);
	/// Tells what came of taking one.
	void told(int result) const;

	Known<std::vector<KingGiftVo>> gifts;
	bag::PrizeList prizes;
};

} // namespace mirevale::worship
