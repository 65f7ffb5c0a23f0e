#include "modules/social/marriage/CoupleProposeView.h"

#include "modules/social/marriage/CoupleController.h"
#include "modules/social/marriage/CoupleRejectView.h"
#include "modules/social/marriage/marriage_lang.h"
#include "player/RoleController.h"
#include "ui/tell.h"

namespace mirevale::marriage {

CoupleProposeView::CoupleProposeView() {
	for (const char* name : {"refuseBtn", "acceptBtn"}) find(name)->setVisible(false);
	closeWith("doneBtn");
	keep(the<CoupleController>().couples.watch([this] { return isCounting(); },
	                                           [this](const Couples& now) {
		                                           if (!now.isSpouse(target.key)) return;
		                                           tell(formatText(marriage_lang.list("proposeMsg")[2], target.name));
		                                           withdraw();
	                                           }));
}

void CoupleProposeView::setInfo(const CoupleVo& newTarget) {
	target = newTarget;
	const auto* role = mainRole();
	showHeads(role ? role->job : 1, target.job);
	setLines(formatText(marriage_lang.list("proposeMsg")[0], target.name), "");
	auto done = find<Button>("doneBtn");
	done->setBright(false);
	done->setTouchable(false);
}

void CoupleProposeView::wait(const CoupleVo& whom, int seconds) {
	if (isCounting()) return;
	if (target.key != whom.key) open<CoupleProposeView>(whom);
	startCounting(seconds);
}

void CoupleProposeView::answered(bool yes, const std::string& name, int number) {
	stopCounting();
	if (!yes) {
		withdraw();
		open<CoupleRejectView>(name);
		return;
	}
	if (!isShown()) open<CoupleProposeView>();
	celebrate(formatText(marriage_lang.list("proposeMsg")[2], name), number);
	auto done = find<Button>("doneBtn");
	done->setBright(true);
	done->setTouchable(true);
}

void CoupleProposeView::withdraw() {
	stopCounting();
	onExit();
	// Another proposal to the same friend is shown anew.
	target = {};
}

} // namespace mirevale::marriage
