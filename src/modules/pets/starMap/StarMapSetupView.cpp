/*
 * Lets the player set a number from 0 to 999 with an up and a down button for each digit. Those
 * buttons go through change, which clamps and redraws, and btn_set hands the result to the
 * callback from setInfo.
 */
#include "modules/pets/starMap/StarMapSetupView.h"

#include "engine/scene/Picture.h"

namespace mirevale::starMap {

StarMapSetupView::StarMapSetupView()
    : PopupView("starMap/setUp.xml") {
	onTap("btn_set", [this] {
		done(number);
		onExit();
	});
	int place = 0;
	for (int worth : {100, 10, 1}) {
		++place;
		onTap(fmt::format("btn_up{}", place), [this, worth] { change(worth); });
		onTap(fmt::format("btn_down{}", place), [this, worth] { change(-worth); });
	}
}

void StarMapSetupView::setInfo(int times, std::function<void(int times)> newDone) {
	done = std::move(newDone);
	// Starting from 0 sends the given number through the same clamping and drawing as a press.
	number = 0;
	change(times);
}

void StarMapSetupView::change(int by) {
	constexpr int most = 999;
	// A step past an end stops there: 950 + 100 gives 999, and 5 - 10 gives 0.
	number = std::clamp(number + by, 0, most);
	int place = 0;
	for (int worth : {100, 10, 1})
		find<Picture>(fmt::format("sp_num{}", ++place))
		    ->setPath(fmt::format("starMap/res/{}.png", number / worth % 10));
}

} // namespace mirevale::starMap
