#pragma once

#include "modules/contests/colosseum/ColosseumVo.h"
#include "ui/PopupView.h"

#include <functional>

namespace mirevale::colosseum {

/// Has two players slide in and face each other before a battle: the attacker on the left.
class ColosseumPreShow : public PopupView {
public:
	ColosseumPreShow();

	/// The function is called when they stand there.
	void setInfo(const MatchReplay::Player& attacker, const MatchReplay::Player& defender,
	             std::function<void()> newCallback);
	void onEnter() override;
	void onExit() override;

private:
	void show(const char* panel, const MatchReplay::Player& player);

	std::function<void()> callback;
};

} // namespace mirevale::colosseum
