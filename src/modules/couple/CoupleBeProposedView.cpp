#include "modules/couple/CoupleBeProposedView.h"

#include "language/Texts.h"
#include "modules/couple/CoupleController.h"
#include "modules/couple/CoupleEvents.h"
#include "modules/role/RoleController.h"

namespace mirevale::couple {

CoupleBeProposedView::CoupleBeProposedView() {
	find("closeBtn")->setVisible(false);
	closeWith("doneBtn");
	onTap("refuseBtn", [this] { answer(false); });
	onTap("acceptBtn", [this] { answer(true); });
	listen(CoupleEventType::PROPOSE_AGREE, [this](int number) {
		stopCounting();
		celebrate(formatText(couple_lang.list("proposeMsg")[4], proposeSender.name), number);
		for (const char* name : {"refuseBtn", "acceptBtn"}) find(name)->setVisible(false);
		find("doneBtn")->setVisible(true);
	});
}

void CoupleBeProposedView::answer(bool yes) {
	if (!press.isMeant() || the<CoupleController>().isAgreeing()) return;
	if (yes) return the<CoupleController>().proposeAgree(proposeSender.key);
	stopCounting();
	the<CoupleController>().proposeReject(proposeSender.key);
	onExit();
}

void CoupleBeProposedView::setInfo(const Admirer& newSender, int seconds) {
	// It may have come under a finger that was about to tap something else.
	press.changed();
	proposeSender = newSender;
	const auto* role = role::mainRole();
	showHeads(proposeSender.job, role ? role->job : 1);
	setText("first", formatText(couple_lang.list("proposeMsg")[3], proposeSender.name));
	for (const char* name : {"refuseBtn", "acceptBtn"}) find(name)->setVisible(true);
	find("doneBtn")->setVisible(false);
	if (!isCounting()) startCounting(seconds);
}

} // namespace mirevale::couple
