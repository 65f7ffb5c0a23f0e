#include "modules/activities/activity/play/RebateResult.h"

#include "language/formatText.h"
#include "modules/activities/activity/play/playWords.h"
#include "ui/Features.h"
#include "ui/RichLabel.h"

namespace mirevale::activity {

RebateResult::RebateResult()
    : PopupView("activity/play/rebateResult.xml") {
	find("shine")->run(forever(rotateBy(3, 180)));
	onTap("chargeBtn", [this] {
		onExit();
		the<Features>().open("recharge");
	});
}

void RebateResult::setInfo(const std::string& multiplier) {
	setText("multiplier", multiplier + "倍");
	find<RichLabel>("text")->setLabelString(formatText(playWords["rebate"], multiplier));
}

} // namespace mirevale::activity
