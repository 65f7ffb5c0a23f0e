#pragma once

#include "ui/PopupView.h"

namespace mirevale {

/// The pop-up with the settings of music and sounds. Volumes are heard while they are set, and stored on confirming.
class GameSettings : public PopupView {
public:
	GameSettings();

	void onEnter() override;

private:
	void confirm();
};

} // namespace mirevale
