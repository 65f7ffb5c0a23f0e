#include "ui/showCost.h"

#include "ui/ColorUtils.h"

namespace mirevale {

void showCost(Label& label, std::string text, bool enough, int colour) {
	constexpr int red = 6;
	label.setText(std::move(text));
	label.setColor(ColorUtils::getRgbaColor(enough ? colour : red));
}

} // namespace mirevale
