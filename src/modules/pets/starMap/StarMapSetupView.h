#pragma once

#include "engine/scene/Picture.h"
#include "ui/PopupView.h"

#include <functional>

namespace mirevale::starMap {

/// Sets how many attempts to light a star are made at once, digit by digit.
class StarMapSetupView : public PopupView {
public:
	StarMapSetupView()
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

	/// Begins with a number, and hands over the one that the player has set.
	void setInfo(int times, std::function<void(int times)> newDone) {
		done = std::move(newDone);
		number = 0;
		change(times);
	}

private:
	void change(int by) {
		constexpr int most = 999;
		number = std::clamp(number + by, 0, most);
		int place = 0;
		for (int worth : {100, 10, 1})
			find<Picture>(fmt::format("sp_num{}", ++place))
			    ->setPath(fmt::format("starMap/res/{}.png", number / worth % 10));
	}

	std::function<void(int times)> done;
	int number = 0;
};

} // namespace mirevale::starMap
