#pragma once

#include "base/PopupView.h"

namespace mirevale::fivestar {

/// Asks the player to rate the game in the phone's store.
class FiveStarView : public PopupView {
public:
	FiveStarView();
};

} // namespace mirevale::fivestar
