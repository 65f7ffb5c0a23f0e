#include "modules/activity/play/RebateResult.h"

#include "common/Features.h"
#include "common/RichLabel.h"
#include "language/formatText.h"
#include "modules/activity/play/playWords.h"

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
