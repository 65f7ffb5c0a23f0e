#pragma once

#include "player/other_lang.h"
#include "ui/PopupView.h"

namespace mirevale::dailyGift {

/// Asks for a gift code and redeems it.
class GiftsView : public PopupView {
public:
	GiftsView();
	void onEnter() override;

private:
	Orders codes{other_lang, "giftResult"};
};

} // namespace mirevale::dailyGift
