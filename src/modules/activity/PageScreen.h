#pragma once

#include "base/ScreenView.h"

namespace mirevale::activity {

class ActivityPage;

/// Shows the page of an activity that has a screen of its own.
class PageScreen : public ScreenView {
public:
	PageScreen();

	/// Sets the activity that it shows.
	void setInfo(int newType) { type = newType; }
	void onEnter() override;
	void onExit() override;

private:
	int type = 0;
	ActivityPage* page = nullptr;
};

} // namespace mirevale::activity
