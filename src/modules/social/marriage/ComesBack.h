#pragma once

#include "ui/PopupView.h"
#include "ui/ScreenView.h"

namespace mirevale::marriage {

/// Has a pop-up that the player has to see come back on the next screen when it went with its own, as at the end of a
/// battle.
class ComesBack : public Listener {
public:
	explicit ComesBack(PopupView& popup) {
		listen(SCREEN_CHANGED, [this, &popup](const ScreenView* screen) {
			if (screen && wanted && !popup.isShown()) the<ModulesManager>().open(popup);
		});
	}

	/// Whether the player still has to see it. What is over doesn't come back with an old screen either.
	bool wanted = false;
};

} // namespace mirevale::marriage
