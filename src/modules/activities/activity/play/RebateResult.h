#pragma once

#include "language/formatText.h"
#include "modules/activities/activity/activity_lang.h"
#include "ui/Features.h"
#include "ui/PopupView.h"
#include "ui/RichLabel.h"

namespace mirevale::activity {

/// Tells the multiplier that was won for the next top-up, and leads there.
class RebateResult : public PopupView {
public:
	RebateResult()
	    : PopupView("activity/play/rebateResult.xml") {
		find("shine")->run(forever(rotateBy(3, 180)));
		onTap("chargeBtn", [this] {
			onExit();
			the<Features>().open("recharge");
		});
	}
	void setInfo(const std::string& multiplier) {
		setText("multiplier", multiplier + "倍");
		find<RichLabel>("text")->setLabelString(formatText(activity_lang["rebate"], multiplier));
	}
};

} // namespace mirevale::activity
