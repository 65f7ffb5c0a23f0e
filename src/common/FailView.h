#pragma once

#include "common/PopupView.h"
#include "engine/ui/CheckBox.h"

#include <vector>

namespace mirevale {

/// The pop-up after a lost battle: three ways to become stronger.
class FailView : public PopupView {
public:
	FailView();
	static FailView& getInstance() { return the<FailView>(); }

	/// Shows what helps this player now, unless the player has had enough of it for this login.
	void setInfo();
	void onLoginEnd() override;

private:
	bool showKey = true;
	Ref<CheckBox> tick;
};

} // namespace mirevale
