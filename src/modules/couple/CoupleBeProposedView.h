#pragma once

#include "modules/couple/CoupleVo.h"
#include "modules/couple/MarryView.h"

namespace mirevale::couple {

/// Somebody proposes to the player.
class CoupleBeProposedView : public MarryView {
public:
	CoupleBeProposedView();

	void setInfo(const Admirer& newSender, int seconds);

private:
	/// Answers the proposal, unless it has just taken the place of somebody else's.
	void answer(bool yes);

	double readyAt = 0;
	Admirer proposeSender;
};

} // namespace mirevale::couple
