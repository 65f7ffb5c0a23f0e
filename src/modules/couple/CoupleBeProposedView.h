#pragma once

#include "common/MeantPress.h"
#include "modules/couple/ComesBack.h"
#include "modules/couple/CoupleVo.h"
#include "modules/couple/MarryView.h"

namespace mirevale::couple {

/// Somebody proposes to the player. It stays until it is answered or too late.
class CoupleBeProposedView : public MarryView {
public:
	CoupleBeProposedView();

	void setInfo(const Admirer& newSender, int seconds);
	void onEnter() override;
	/// The player is married now: no answer is needed any more.
	void withdraw();

private:
	/// Answers the proposal, unless it has just taken the place of somebody else's.
	void answer(bool yes);
	/// The player has said yes in time, and is married now.
	void married(const Admirer& spouse, int number);
	void timeIsUp() override;

	ComesBack comesBack{*this};
	MeantPress press;
	Admirer proposeSender;
};

} // namespace mirevale::couple
