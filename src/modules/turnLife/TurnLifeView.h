#pragma once

#include "base/PopupView.h"

namespace mirevale::turnLife {

/// Tells what the next rebirth costs and brings.
class TurnLifeView : public PopupView {
public:
	TurnLifeView();

	void onEnter() override;
	/// Plays the light of a rebirth, then closes.
	void celebrate();

private:
	void refresh();
	void ask();

	/// The coins that it takes; 0 when there is none any more.
	int costNum = 0;
	bool celebrating = false;
};

} // namespace mirevale::turnLife
