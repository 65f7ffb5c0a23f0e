#pragma once

#include "config/Elves.h"
#include "pieces/PetFigure.h"
#include "ui/PopupView.h"

namespace mirevale::activity {

/// Shows the three forms of a pet that can be won.
class TreasurePetView : public PopupView {
public:
	TreasurePetView()
	    : PopupView("activity/play/treasurePet.xml") {}
	/// Its first form and its stars.
	void setInfo(int type, int stars) {
		constexpr const char* names[] = {"", "一星", "二星", "三星", "四星", "五星", "六星", "七星"};
		constexpr int forms = 3, most = static_cast<int>(std::size(names)) - 1;
		setText("petName", fmt::format("({}{})", names[std::clamp(stars, 0, most)], Config::Elves[type].name));
		for (int form = 0; form < forms; ++form) find<PetFigure>(fmt::format("form{}", form + 1))->setPet(type + form);
	}
};

} // namespace mirevale::activity
