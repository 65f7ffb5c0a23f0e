#include "modules/guild/guild/funds.h"

#include "language/formatText.h"
#include "ui/AudioManager.h"
#include "ui/ColorUtils.h"
#include "ui/lightBurst.h"

namespace mirevale::guild {

std::vector<std::string> priceLines(std::string_view before, int price, std::string_view behind, std::string_view has,
                                    int owned) {
	auto words = [](std::string_view text) { return ColorUtils::formatRichText(Palette::White, text, 20); };
	auto number = [](int value) { return ColorUtils::formatRichText(Palette::Green, value, 20); };
	return {words(before) + number(price) + words(behind), words(has) + number(owned)};
}

void showLevel(Label& label, std::string_view text, int& shown, int level, KnownBase& prices) {
	label.setText(formatText(text, level));
	const int former = std::exchange(shown, level);
	if (former == 0 || former == level) return;
	prices.ask();
	if (former > level) return;
	lightBurst(label, {label.size().width / 2, label.size().height / 2});
	the<AudioManager>().playEffect("sounds/ui_equip_rankup.ogg");
}

} // namespace mirevale::guild
