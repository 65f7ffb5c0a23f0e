#pragma once

#include "base/PopupView.h"

namespace mirevale {

/// The pop-up with the settings of music and sounds. Volumes are heard while they are set, and stored on confirming.
class GameSettings : public PopupView {
public:
	GameSettings();
	static GameSettings& getInstance() { return the<GameSettings>(); }

	void onEnter() override;

private:
	void confirm();
};

} // namespace mirevale
