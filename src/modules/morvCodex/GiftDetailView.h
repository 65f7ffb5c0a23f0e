#pragma once

#include "base/PopupView.h"

namespace mirevale::morvCodex {

/// Shows what a gift holds before it is won.
class GiftDetailView : public PopupView {
public:
	GiftDetailView();

	/// A row of Config::Gift.
	void setInfo(int giftId);
};

} // namespace mirevale::morvCodex
