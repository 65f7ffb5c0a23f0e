/*
 * Sets a label's text and colours it white or red by whether enough is there.
 */
#include "modules/equip/showCost.h"

#include "common/ColorUtils.h"

namespace mirevale::equip {

void showCost(Label& label, std::string text, bool enough) {
	constexpr int white = 1, red = 6;
	label.setText(std::move(text));
	label.setColor(ColorUtils::getRgbaColor(enough ? white : red));
}

} // namespace mirevale::equip
