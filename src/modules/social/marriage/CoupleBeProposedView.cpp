#include "modules/social/marriage/CoupleBeProposedView.h"

#include "modules/social/marriage/CoupleController.h"
#include "modules/social/marriage/CoupleProposeView.h"
#include "player/RoleController.h"
#include "ui/SecondTap.h"
#include "ui/tell.h"

namespace mirevale::marriage {

namespace {
constexpr int agreeing = 61107, refusing = 61108;
} // namespace

CoupleBeProposedView::CoupleBeProposedView() {
	find("closeBtn")->setVisible(false);
	onTap("doneBtn", [this] { withdraw(); });
	onTap("refuseBtn", [this] { answer(false); });
	onTap("acceptBtn", [this] { answer(true); });
	keep(the<CoupleController>().couples.watch([this] { return isCounting() && !Orders::isOrdering(agreeing); },
	                                           [this](const Couples& now) {
		                                           if (!now.isSpouse(proposeSender.key)) return;
		                                           withdraw();
		                                           tell(formatText(marriage_lang.list("proposeMsg")[4],
		                                                           proposeSender.name));
	                                           }));
}

void CoupleBeProposedView::setInfo(const Admirer& newSender, int seconds) {
	proposeSender = newSender;
	comesBack.wanted = true;
	const auto* role = mainRole();
	showHeads(proposeSender.job, role ? role->job : 1);
	setText("first", formatText(marriage_lang.list("proposeMsg")[3], proposeSender.name));
	for (const char* name : {"refuseBtn", "acceptBtn"}) {
		find(name)->setVisible(true);
		// It may have come under a finger that was about to tap something else.
		SecondTap::hasChanged(*find(name));
	}
	find("doneBtn")->setVisible(false);
	if (!isCounting()) startCounting(seconds);
	the<CoupleController>().couples.ask();
}

void CoupleBeProposedView::onEnter() { comesBack.wanted ? MarryView::onEnter() : onExit(); }

void CoupleBeProposedView::withdraw() {
	comesBack.wanted = false;
	stopCounting();
	onExit();
}

void CoupleBeProposedView::answer(bool yes) {
	if (Orders::isOrdering(agreeing)) return;
	auto& couples = the<CoupleController>().couples;
	if (!yes) {
		couples.order({.message = MessageWriter(refusing).write<"k">(proposeSender.key)});
		return withdraw();
	}
	couples.order(
	    {.message = MessageWriter(agreeing).write<"k">(proposeSender.key),
	     .done = [this, spouse = proposeSender](MessageReader& answer) { married(spouse, answer.read<"i">()); },
	     .refused =
	         [this, &couples](int code) {
		         couples.refuse(code);
		         // While there is time it may be answered again.
		         if (!isCounting()) withdraw();
	         }});
}

void CoupleBeProposedView::married(const Admirer& spouse, int number) {
	stopCounting();
	the<CoupleProposeView>().withdraw();
	const auto* role = mainRole();
	showHeads(spouse.job, role ? role->job : 1);
	celebrate(formatText(marriage_lang.list("proposeMsg")[4], spouse.name), number);
	for (const char* name : {"refuseBtn", "acceptBtn"}) find(name)->setVisible(false);
	find("doneBtn")->setVisible(true);
	comesBack.wanted = true;
	if (!isShown()) open<CoupleBeProposedView>();
}

void CoupleBeProposedView::timeIsUp() {
	// What was said in time counts, and its answer will tell it.
	if (Orders::isOrdering(agreeing)) return;
	comesBack.wanted = false;
	MarryView::timeIsUp();
}

} // namespace mirevale::marriage
