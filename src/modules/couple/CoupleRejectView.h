#pragma once

#include "base/PopupView.h"

namespace mirevale::couple {

/// The player's proposal was refused.
class CoupleRejectView : public PopupView {
public:
	CoupleRejectView();

	void setInfo(const std::string& name);
};

} // namespace mirevale::couple
