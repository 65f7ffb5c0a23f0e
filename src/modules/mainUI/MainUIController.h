#pragma once

#include "base/BaseController.h"
#include "engine/scene/Node.h"

namespace mirevale::mainUI {

/// Has the features ask for what the home screen shows of them, and tells them when a new day begins.
class MainUIController : public Controller<MainUIController> {
public:
	MainUIController();
	~MainUIController() override { waiting->remove(); }

	/// The home screen was opened.
	void opened();

private:
	/// Whether the home screen hasn't been open since the login.
	bool first = true;
	/// The day that the features know of.
	int lastDay;
	/// Carries the time until a new role gets its letters, and until the next day.
	Ref<Node> waiting;
};

} // namespace mirevale::mainUI
