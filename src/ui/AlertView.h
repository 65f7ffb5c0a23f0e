#pragma once

#include "ui/PopupView.h"

#include <functional>
#include <string>
#include <vector>

namespace mirevale {

/// A balloon in which somebody tells the player something. A tap on the screen closes it.
class AlertView : public PopupView {
public:
	AlertView();

	/// Shows lines in markup; the function is called when the balloon has appeared.
	void showAlertView(const std::vector<std::string>& lines, std::function<void()> done = nullptr);

private:
	void appeared();

	std::function<void()> callback;
	bool complete = false;
};

} // namespace mirevale
