#pragma once

#include "ui/BaseView.h"
#include "ui/ScreenView.h"

#include <cstdint>

namespace mirevale::menuTitle {

/// The bar at the upper edge of the game: the player's name and money, and on some screens how far the player is. It
/// follows the open screen, which says in its frame how much of it shows.
class MenuTitleView : public BaseView {
public:
	MenuTitleView();

private:
	void follow(ScreenFrame::Bar bar);
	void refresh();
	void showMoney();
	/// Has a line about what a battle brought rise over the bar.
	void showReward(std::string text);

	int64_t coins = -1, diamonds = -1;
};

/// An amount as the bar writes it: from a limit on in tens of thousands.
std::string shortAmount(int64_t amount, int64_t limit);

} // namespace mirevale::menuTitle
