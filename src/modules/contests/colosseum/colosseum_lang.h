#pragma once

#include "language/TextTable.h"

#include <string>

namespace mirevale::colosseum {

/// The texts of the colosseum: its results, its list "content" and the labels of its exchange.
inline constexpr TextTable colosseum_lang{"colosseum_lang"};

/// The sign of its money, the guess coins.
inline constexpr auto coinPicture = "colosseum/res/coin.png";

/// Odds come in hundredths: "1.50".
std::string oddsText(int rate);
/// What a match is called: "8强第3场", "4强第5场", "决赛".
std::string matchName(int match);

} // namespace mirevale::colosseum
