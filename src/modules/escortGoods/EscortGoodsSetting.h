#pragma once

#include "base/PopupView.h"

namespace mirevale::escortGoods {

/// Which ships the sea shows.
class EscortGoodsSetting : public PopupView {
public:
	EscortGoodsSetting();

	void onEnter() override;
};

} // namespace mirevale::escortGoods
