#include "modules/starMap/StarMapController.h"

#include "common/Features.h"
#include "common/tell.h"
#include "language/Texts.h"
#include "modules/bag/BagController.h"
#include "modules/pet/PetController.h"
#include "modules/role/levels.h"
#include "modules/starMap/StarMapEvents.h"
#include "modules/starMap/StarMapView.h"

namespace mirevale::starMap {

StarMapController::StarMapController() {
	RegisterProtocal(63000, &StarMapController::response63000);
	RegisterProtocal(63001, &StarMapController::response63001);
	RegisterProtocal(63002, &StarMapController::response63002);
	the<Features>().announce("starMap", [](int place) {
		if (role::hasReached(openLevel)) open<StarMapView>(place);
	});
}

void StarMapController::request63001(const pet::PetVo& pet, int star, int times) {
	latest = pet.key;
	if (SendFmtToGame<"khh">(63001, latest, star, times)) attempts.add({star, times});
}

void StarMapController::request63002(const pet::PetVo& pet, int times) {
	latest = pet.key;
	SendFmtToGame<"kh">(63002, latest, times);
}

void StarMapController::response63000() {
	const auto pet = questions.take();
	Model now;
	now.times = ReadFmt<"h">();
	now.ko = readBonus(the<GameNet>().message());
	now.attribute = ReadList<StarVo>();
	std::ranges::stable_sort(now.attribute, {}, &StarVo::starID);
	if (!pet) return;
	now.pet = *pet;
	model = std::move(now);
	fire(STAR_MAP);
}

void StarMapController::response63001() {
	const auto attempt = attempts.take();
	const int result = ReadFmt<"c">();
	const auto report = the<GameNet>().message().read<StarReport>();
	if (!attempt) return;
	constexpr int success = 1;
	if (result != success) refuse(StarMapWord.result(result));
	if (attempt->times > 1) fire(STAR_REPORT, report);
	bag::BagController::getInstance().request15001(LOCATION_BAG);
	const bool gained = std::ranges::any_of(report.gains, [](int gain) { return gain > 0; });
	if (result == success && attempt->times == 1 && gained) fire(STAR_LIT, attempt->star);
	ask(latest);
	// The pet has grown stronger.
	if (gained) pet::PetController::getInstance().request50001();
}

void StarMapController::response63002() {
	if (succeeded(StarMapWord)) ask(latest);
}

} // namespace mirevale::starMap
