#pragma once

#include "ui/PopupView.h"

#include <functional>

namespace mirevale::starMap {

/// Sets how many attempts to light a star are made at once, digit by digit.
class StarMapSetupView : public PopupView {
public:
	StarMapSetupView();

	/// Begins with a number, and hands over the one that the player has set.
	void setInfo(int times, std::function<void(int times)> newDone);

private:
	void change(int by);

	std::function<void(int times)> done;
	int number = 0;
};

} // namespace mirevale::starMap
