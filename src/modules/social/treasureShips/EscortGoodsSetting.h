#pragma once

#include "ui/PopupView.h"

namespace mirevale::treasureShips {

/// Which ships the sea shows.
class EscortGoodsSetting : public PopupView {
public:
	EscortGoodsSetting();

	void onEnter() override;
};

} // namespace mirevale::treasureShips
