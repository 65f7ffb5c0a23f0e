#pragma once

#include "ui/PopupView.h"

namespace mirevale::activity {

/// Tells the multiplier that was won for the next top-up, and leads there.
class RebateResult : public PopupView {
public:
	RebateResult();
	void setInfo(const std::string& multiplier);
};

} // namespace mirevale::activity
