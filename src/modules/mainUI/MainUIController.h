#pragma once

#include "base/BaseController.h"
#include "engine/scene/Node.h"

namespace mirevale::mainUI {

/// Opens the home screen, and has the features ask for what it shows of them.
class MainUIController : public Controller<MainUIController> {
public:
	MainUIController();
	~MainUIController() override { waiting->remove(); }

	void onEnter();
	void onReconnect() override { first = true; }
	/// The home screen was opened.
	void opened();

private:
	/// Whether the home screen hasn't been open since the login or the last reconnection, and on which day it was.
	bool first = true;
	int day = 0;
	/// The day that the other features know of.
	int lastDay;
	/// Carries the time until a new role gets its letters, and until the next day.
	Ref<Node> waiting;
};

} // namespace mirevale::mainUI
