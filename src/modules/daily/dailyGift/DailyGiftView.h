#pragma once

#include "modules/daily/dailyGift/DailyGiftItem.h"
#include "ui/RowList.h"
#include "ui/ScreenView.h"

namespace mirevale::dailyGift {

/// The gifts that the player may claim, and the way to enter a gift code.
class DailyGiftView : public ScreenView {
public:
	DailyGiftView();
	void onEnter() override;

private:
	void show(const DailyGifts& now);
	void claim(int kind);

	RowList<DailyGiftItem> rows;
};

} // namespace mirevale::dailyGift
