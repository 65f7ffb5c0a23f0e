#pragma once

#include "base/ScreenView.h"
#include "modules/bag/PrizeList.h"

namespace mirevale::worship {

/// The gifts that the king gets for praises.
class WorshipSelectView : public ScreenView {
public:
	WorshipSelectView();

	void onEnter() override;

private:
	void refresh();

	bag::PrizeList prizes;
};

} // namespace mirevale::worship
