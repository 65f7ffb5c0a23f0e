#pragma once

#include "engine/scene/Label.h"
#include "ui/Known.h"

namespace mirevale::guild {

/// What the shop and the college have in common: the guild pays for their levels from its funds.
inline Price fundsOf(int amount) { return Price::ofPoints(amount, "", "公会资金"); }

/// Two lines of a question that name a price and what there is.
std::vector<std::string> priceLines(std::string_view before, int price, std::string_view behind, std::string_view has,
                                    int owned);

/// Shows a level in a label. Another leader may have raised it, which changes all prices: they are asked for anew, and
/// a higher level than the one that was shown shines. That is 0 when the screen opens.
void showLevel(Label& label, std::string_view text, int& shown, int level, KnownBase& prices);

} // namespace mirevale::guild
