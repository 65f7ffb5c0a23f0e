#pragma once

#include "ui/PopupView.h"

namespace mirevale::codex {

/// Shows what a gift holds before it is won.
class GiftDetailView : public PopupView {
public:
	GiftDetailView();

	/// A row of Config::Gift.
	void setInfo(int giftId);
};

} // namespace mirevale::codex
