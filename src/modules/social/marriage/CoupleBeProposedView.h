#pragma once

#include "modules/social/marriage/ComesBack.h"
#include "modules/social/marriage/CoupleVo.h"
#include "modules/social/marriage/MarryView.h"

namespace mirevale::marriage {

/// Somebody proposes to the player. It stays until it is answered or too late.
class CoupleBeProposedView : public MarryView {
public:
	CoupleBeProposedView();

	void setInfo(const Admirer& newSender, int seconds);
	void onEnter() override;
	/// The player is married now: no answer is needed any more.
	void withdraw();

private:
	void answer(bool yes);
	/// The player has said yes in time, and is married now.
	void married(const Admirer& spouse, int number);
	void timeIsUp() override;

	ComesBack comesBack{*this};
	Admirer proposeSender;
};

} // namespace mirevale::marriage
