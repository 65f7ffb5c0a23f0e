#pragma once

#include "language/formatText.h"
#include "modules/social/marriage/marriage_lang.h"
#include "ui/PopupView.h"

namespace mirevale::marriage {

/// The player's proposal was refused.
class CoupleRejectView : public PopupView {
public:
	CoupleRejectView()
	    : PopupView("marriage/coupleRejectView.xml") {}

	void setInfo(const std::string& name) { setText("name", formatText(marriage_lang.list("proposeMsg")[10], name)); }
};

} // namespace mirevale::marriage
