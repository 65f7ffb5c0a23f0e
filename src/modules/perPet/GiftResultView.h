#pragma once

#include "base/PopupView.h"

namespace mirevale::perPet {

/// What was in the chest of a level.
class GiftResultView : public PopupView {
public:
	GiftResultView();

	void setInfo(int type, int count);
	void onExit() override;
};

} // namespace mirevale::perPet
