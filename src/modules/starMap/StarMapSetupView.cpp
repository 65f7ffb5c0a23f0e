#include "modules/starMap/StarMapSetupView.h"

#include "engine/scene/Picture.h"
#include "modules/starMap/StarMapController.h"

namespace mirevale::starMap {

StarMapSetupView::StarMapSetupView()
    : PopupView("starMap/setUp.xml") {
	onTap("btn_set", [this] {
		StarMapController::getInstance().request63002(pet, number);
		onExit();
	});
	int place = 0;
	for (int worth : {100, 10, 1}) {
		++place;
		onTap(fmt::format("btn_up{}", place), [this, worth] { change(worth); });
		onTap(fmt::format("btn_down{}", place), [this, worth] { change(-worth); });
	}
}

void StarMapSetupView::setInfo(const pet::PetVo& newPet, int times) {
	pet = newPet;
	number = 0;
	change(times);
}

void StarMapSetupView::change(int by) {
	number = std::clamp(number + by, 0, StarMapController::mostAttempts);
	int place = 0;
	for (int worth : {100, 10, 1})
		find<Picture>(fmt::format("sp_num{}", ++place))
		    ->setPath(fmt::format("starMap/res/{}.png", number / worth % 10));
}

} // namespace mirevale::starMap
