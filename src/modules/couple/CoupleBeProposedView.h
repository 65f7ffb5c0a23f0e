#pragma once

#include "common/MeantPress.h"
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

	MeantPress press;
	Admirer proposeSender;
};

} // namespace mirevale::couple
