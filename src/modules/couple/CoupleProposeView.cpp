#include "modules/couple/CoupleProposeView.h"

#include "language/Texts.h"
#include "modules/couple/CoupleController.h"
#include "modules/couple/CoupleEvents.h"
#include "modules/couple/CoupleRejectView.h"
#include "modules/role/RoleController.h"

namespace mirevale::couple {

CoupleProposeView::CoupleProposeView() {
	for (const char* name : {"refuseBtn", "acceptBtn"}) find(name)->setVisible(false);
	closeWith("doneBtn");
	listen(CoupleEventType::INTO_PROPOSE_LINE, [this](int seconds) {
		if (isCounting()) return;
		the<CoupleController>().model.isProposing = true;
		startCounting(seconds);
	});
	// Whoever has married somebody else waits for no answer.
	listen(CoupleEventType::PROPOSE_AGREE, [this](int) {
		stopCounting();
		onExit();
	});
	listen(CoupleEventType::GET_PROPOSE_RESPONSE,
	       [this](bool yes, const std::string& name, int number) { answered(yes, name, number); });
}

void CoupleProposeView::setInfo(const CoupleVo& target) {
	the<CoupleController>().model.proposeTarget = target;
	const auto* role = role::mainRole();
	showHeads(role ? role->job : 1, target.job);
	setLines(formatText(couple_lang.list("proposeMsg")[0], target.name), "");
	auto done = find<Button>("doneBtn");
	done->setBright(false);
	done->setTouchable(false);
}

void CoupleProposeView::ended() { the<CoupleController>().model.isProposing = false; }

void CoupleProposeView::answered(bool yes, const std::string& name, int number) {
	stopCounting();
	if (!yes) {
		onExit();
		open<CoupleRejectView>(name);
		return;
	}
	if (!isShown()) open<CoupleProposeView>();
	celebrate(formatText(couple_lang.list("proposeMsg")[2], name), number);
	auto done = find<Button>("doneBtn");
	done->setBright(true);
	done->setTouchable(true);
}

} // namespace mirevale::couple
