#pragma once

#include "engine/ui/CheckBox.h"
#include "ui/PopupView.h"

#include <vector>

namespace mirevale::fight {

/// The pop-up after a lost battle: three ways to become stronger.
class FailView : public PopupView {
public:
	FailView();

	/// Shows what helps this player now, unless the player has had enough of it for this login.
	void setInfo();

private:
	bool showKey = true;
	Ref<CheckBox> tick;
};

} // namespace mirevale::fight
