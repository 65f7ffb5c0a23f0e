#include "ui/showCost.h"

namespace mirevale {

void showCost(Label& label, std::string text, bool enough, int colour) {
	label.setText(std::move(text));
	label.setColor(ColorUtils::getRgbaColor(enough ? colour : Palette::Red));
}

} // namespace mirevale
