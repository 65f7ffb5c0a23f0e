#pragma once

#include <cstdint>
#include <optional>
#include <string_view>

namespace mirevale {

/// What a player has typed as a whole number from 0 to the most, in decimal digits alone; nothing for anything else.
std::optional<int64_t> wholeNumber(std::string_view text, int64_t most);

} // namespace mirevale
