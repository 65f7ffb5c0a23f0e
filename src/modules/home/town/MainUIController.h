#pragma once

#include "ui/BaseController.h"

namespace mirevale::town {

/// Has the features ask for what the home screen shows of them, and tells them when a new day begins.
class MainUIController : public BaseController {
public:
	MainUIController();

	/// The home screen was opened.
	void opened();

private:
	/// The day on the server.
	int today() const;
	/// The server's time.
	void timeTold();

	/// Whether the home screen hasn't been open since the login.
	bool first = true;
	/// How far the server's time is ahead of the steady clock; that of this device until the server has told its own.
	double ahead;
	/// The day that the features know of.
	int lastDay;
};

} // namespace mirevale::town
