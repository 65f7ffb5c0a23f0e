#pragma once

#include "ui/PopupView.h"

namespace mirevale::activity {

/// Shows the three forms of a pet that can be won.
class TreasurePetView : public PopupView {
public:
	TreasurePetView();
	/// Its first form and its stars.
	void setInfo(int type, int stars);
};

} // namespace mirevale::activity
