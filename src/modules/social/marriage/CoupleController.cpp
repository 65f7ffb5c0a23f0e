#include "modules/social/marriage/CoupleController.h"

#include "modules/social/marriage/CoupleBeProposedView.h"
#include "modules/social/marriage/CoupleGetView.h"
#include "modules/social/marriage/CoupleProposeView.h"
#include "modules/social/marriage/CoupleRingView.h"
#include "modules/social/marriage/FlowerFallView.h"
#include "ui/ModulesManager.h"
#include "ui/tell.h"

namespace mirevale::marriage {

namespace {
constexpr int yes = 1;
} // namespace

CoupleController::CoupleController() {
	RegisterProtocal(61103, &CoupleController::giftCame);
	RegisterProtocal(61106, &CoupleController::proposalCame);
	RegisterProtocal(61109, &CoupleController::proposalAnswered);
	RegisterProtocal(61110, &CoupleController::flowersFall);
}

void CoupleController::propose(const CoupleVo& target) {
	const auto texts = marriage_lang.list("proposeMsg");
	if (target.marry_id != CoupleVo::Open) return refuse(texts[7]);
	if (!target.isOnline()) return refuse(texts[8]);
	const auto* waits = the<CoupleProposeView>().waitsFor();
	if (!waits)
		open<CoupleRingView>(target);
	else if (target.key == *waits)
		open<CoupleProposeView>();
	else
		refuse(texts[6]);
}

void CoupleController::giftCame() {
	auto [key, name, kind, words] = ReadFmt<"kscs">();
	the<CoupleGetView>().take({{.key = key, .name = name}, kind, words});
	couples.ask();
}

void CoupleController::proposalCame() {
	auto [key, name, job, limit] = ReadFmt<"ksch">();
	open<CoupleBeProposedView>(Admirer{key, name, job}, limit);
}

void CoupleController::proposalAnswered() {
	auto [key, name, answer, number] = ReadFmt<"ksci">();
	the<CoupleProposeView>().answered(answer == yes, name, number);
	if (answer != yes) return;
	// Whoever else has proposed comes too late.
	the<CoupleBeProposedView>().withdraw();
	couples.ask();
}

void CoupleController::flowersFall() {
	if (ReadFmt<"c">() == yes) the<FlowerFallView>().play();
}

} // namespace mirevale::marriage
