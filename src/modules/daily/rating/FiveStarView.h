#pragma once

#include "ui/PopupView.h"

namespace mirevale::rating {

/// Asks the player to rate the game in the phone's store.
class FiveStarView : public PopupView {
public:
	FiveStarView();
};

} // namespace mirevale::rating
