#pragma once

#include "modules/social/marriage/ComesBack.h"
#include "modules/social/marriage/CoupleVo.h"

#include <deque>

namespace mirevale::marriage {

/// Flowers that the player got, and what was written with them. Before fine ones a rose blooms. They stay until the
/// player has seen them, and others come behind them.
class CoupleGetView : public PopupView {
public:
	CoupleGetView();

	struct Flowers {
		Admirer sender;
		int kind = 1;
		std::string words;
	};
	void take(Flowers flowers);
	void onEnter() override;
	void onExit() override;

private:
	/// The player has seen them.
	void close();
	void showPanel();

	ComesBack comesBack{*this};
	/// Those that the player hasn't seen yet; the first ones are shown.
	std::deque<Flowers> unseen;
	Ref<Node> rose;
};

} // namespace mirevale::marriage
