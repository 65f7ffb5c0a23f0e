#pragma once

#include "ui/PopupView.h"

namespace mirevale::marriage {

/// The player's proposal was refused.
class CoupleRejectView : public PopupView {
public:
	CoupleRejectView();

	void setInfo(const std::string& name);
};

} // namespace mirevale::marriage
