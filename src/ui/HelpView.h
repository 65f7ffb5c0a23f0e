#pragma once

#include "ui/PopupView.h"

#include <string>

namespace mirevale {

/// The pop-up with a feature's help page.
class HelpView : public PopupView {
public:
	HelpView();

	/// Shows the page of this name.
	void initInfo(const std::string& page);
};

} // namespace mirevale
