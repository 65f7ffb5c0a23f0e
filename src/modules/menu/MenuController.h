#pragma once

#include "base/BaseController.h"

namespace mirevale::menu {

/// Leads the bottom tab bar.
class MenuController : public Controller<MenuController> {
public:
	/// Shows the bar, with a tab chosen when one is given.
	void onEnter(int tab = 0);
	/// Hides the bar.
	void onExit();
};

} // namespace mirevale::menu
