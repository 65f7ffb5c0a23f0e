#pragma once

#include "base/PopupView.h"

namespace mirevale::dailyGift {

/// Asks for a gift code.
class GiftsView : public PopupView {
public:
	GiftsView();
	void onEnter() override;
};

} // namespace mirevale::dailyGift
