#pragma once

#include "ui/BaseView.h"
#include "ui/ScreenView.h"

namespace mirevale::menu {

/// The bar with the six main tabs at the lower edge of the game. It follows the open screen, which says in its frame
/// which tab is lit.
class MenuView : public BaseView {
public:
	MenuView();

private:
	void follow(const ScreenFrame& frame);
	void choose(int tab);

	/// The lit tab.
	int last = 0;
};

} // namespace mirevale::menu
