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
	Admirer proposeSender;
};

} // namespace mirevale::couple
