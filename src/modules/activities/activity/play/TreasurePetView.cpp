#include "modules/activities/activity/play/TreasurePetView.h"

#include "config/Elves.h"
#include "pieces/PetFigure.h"

namespace mirevale::activity {

TreasurePetView::TreasurePetView()
    : PopupView("activity/play/treasurePet.xml") {}

void TreasurePetView::setInfo(int type, int stars) {
	constexpr const char* names[] = {"", "一星", "二星", "三星", "四星", "五星", "六星", "七星"};
	constexpr int forms = 3, most = static_cast<int>(std::size(names)) - 1;
	setText("petName", fmt::format("({}{})", names[std::clamp(stars, 0, most)], Config::Elves[type].name));
	for (int form = 0; form < forms; ++form) find<PetFigure>(fmt::format("form{}", form + 1))->setPet(type + form);
}

} // namespace mirevale::activity
