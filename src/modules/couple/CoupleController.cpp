#include "modules/couple/CoupleController.h"

#include "base/ModulesManager.h"
#include "common/tell.h"
#include "language/Texts.h"
#include "modules/couple/CoupleBeProposedView.h"
#include "modules/couple/CoupleEvents.h"
#include "modules/couple/CoupleGetView.h"
#include "modules/couple/CoupleProposeView.h"
#include "modules/couple/CoupleRejectView.h"
#include "modules/couple/CoupleRingView.h"
#include "modules/couple/CoupleSendView.h"
#include "modules/couple/FlowerFallView.h"

namespace mirevale::couple {

namespace {
constexpr auto results = "results";
constexpr int yes = 1;

auto rankOf(const CoupleVo& who) { return std::tuple(who.state_id, who.love_point, who.level, who.key.id); }
} // namespace

CoupleController::CoupleController() {
	RegisterProtocal(61100, &CoupleController::response61100);
	RegisterProtocal(61101, &CoupleController::response61101);
	RegisterProtocal(61102, &CoupleController::response61102);
	RegisterProtocal(61103, &CoupleController::response61103);
	RegisterProtocal(61104, &CoupleController::response61104);
	RegisterProtocal(61106, &CoupleController::response61106);
	RegisterProtocal(61107, &CoupleController::response61107);
	RegisterProtocal(61108, &CoupleController::response61108);
	RegisterProtocal(61109, &CoupleController::response61109);
	RegisterProtocal(61110, &CoupleController::response61110);
}

void CoupleController::openSendView(const Admirer& target) {
	open<CoupleSendView>(target);
	getFlowersList();
}

void CoupleController::openRingView(const CoupleVo& target) {
	const auto texts = couple_lang.list("proposeMsg");
	if (target.marry_id != CoupleVo::Open) return tell(texts[7]);
	if (!target.isOnline()) return tell(texts[8]);
	if (!model.isProposing)
		open<CoupleRingView>(target);
	else if (target.key == model.proposeTarget.key)
		open<CoupleProposeView>();
	else
		tell(texts[6]);
}

void CoupleController::response61100() {
	auto [threshold, ringPrice] = ReadFmt<"ii">();
	auto couples = ReadList<CoupleVo>();
	std::ranges::stable_sort(couples, std::greater(), rankOf);
	model.threshold = threshold;
	model.needGold = ringPrice;
	model.couples = std::move(couples);
	fire(GlobalEventType::COUPLE_LIST_REFRESH);
}

void CoupleController::response61101() {
	auto flowers = ReadList<FlowerVo>();
	std::ranges::stable_sort(flowers, {}, &FlowerVo::type);
	model.flowers = std::move(flowers);
	fire(CoupleEventType::GET_FLOWERS_LIST);
}

void CoupleController::response61102() {
	if (succeeded(couple_lang, results)) tell(couple_lang.list(results)[yes]);
	the<CoupleSendView>().onExit();
	getCouplesList();
}

void CoupleController::response61103() {
	auto [key, name, kind, words] = ReadFmt<"kscs">();
	open<CoupleGetView>(Admirer{.key = key, .name = name}, kind, words);
	getCouplesList();
}

void CoupleController::response61104() {
	if (!succeeded(couple_lang, results)) return the<CoupleProposeView>().onExit();
	fire(CoupleEventType::INTO_PROPOSE_LINE, ReadFmt<"h">());
}

void CoupleController::response61106() {
	auto [key, name, job, limit] = ReadFmt<"ksch">();
	open<CoupleBeProposedView>(Admirer{key, name, job}, limit);
}

void CoupleController::response61107() {
	agreed.take();
	if (!succeeded(couple_lang, results)) return;
	const int number = ReadFmt<"i">();
	getCouplesList();
	fire(CoupleEventType::PROPOSE_AGREE, number);
}

void CoupleController::response61108() { succeeded(couple_lang, results); }

void CoupleController::response61109() {
	auto [key, name, answer, number] = ReadFmt<"ksci">();
	if (answer == yes) getCouplesList();
	fire(CoupleEventType::GET_PROPOSE_RESPONSE, answer == yes, name, number);
}

void CoupleController::response61110() {
	if (ReadFmt<"c">() == yes) the<FlowerFallView>().play();
}

} // namespace mirevale::couple
