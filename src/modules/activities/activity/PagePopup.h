#pragma once

#include "ui/PopupView.h"

namespace mirevale::activity {

class ActivityPage;

/// Shows the page of an activity over any screen.
class PagePopup : public PopupView {
public:
	PagePopup();

	/// Sets the activity that it shows.
	void setInfo(int newType) { type = newType; }
	void onEnter() override;
	void onExit() override;

private:
	int type = 0;
	ActivityPage* page = nullptr;
};

} // namespace mirevale::activity
