#pragma once

#include "common/ColorUtils.h"
#include "common/Price.h"

namespace mirevale::guild {

/// What the guild pays from its funds.
inline Price fundsOf(int amount) { return Price::ofPoints(amount, "", "公会资金"); }

/// Two lines of a question that name a price and what there is.
inline std::vector<std::string> priceLines(std::string_view before, int price, std::string_view behind,
                                           std::string_view has, int owned) {
	auto words = [](std::string_view text) { return ColorUtils::formatRichText(1, text, 20); };
	auto number = [](int value) { return ColorUtils::formatRichText(2, value, 20); };
	return {words(before) + number(price) + words(behind), words(has) + number(owned)};
}

} // namespace mirevale::guild
