#pragma once

#include "ui/PopupView.h"

namespace mirevale::rebirth {

/// Tells what the next rebirth costs and brings: it makes a trainer of a high level stronger for coins.
class TurnLifeView : public PopupView {
public:
	TurnLifeView();

	void onEnter() override;

private:
	void refresh();
	void ask();
	void reborn();
	/// Plays the light of a rebirth, then closes.
	void celebrate();

	/// The coins that it takes; 0 when there is none any more.
	int costNum = 0;
	bool celebrating = false;
};

} // namespace mirevale::rebirth
