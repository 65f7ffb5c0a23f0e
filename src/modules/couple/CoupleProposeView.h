#pragma once

#include "modules/couple/CoupleVo.h"
#include "modules/couple/MarryView.h"

namespace mirevale::couple {

/// The player's own proposal, until it is answered.
class CoupleProposeView : public MarryView {
public:
	CoupleProposeView();

	void setInfo(const CoupleVo& target);

private:
	void ended() override;
	void answered(bool yes, const std::string& name, int number);
};

} // namespace mirevale::couple
