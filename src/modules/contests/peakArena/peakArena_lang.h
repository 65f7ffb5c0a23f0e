#pragma once

#include "language/TextTable.h"

namespace mirevale::peakArena {

/// The texts of the tower ladder, all in its list "content".
inline constexpr TextTable peakArena_lang{"peakArena_lang"};

/// The floors of the tower, and the numeral of one; empty when there is no such floor.
inline constexpr int floors = 7;
inline std::string_view numeralOf(int floor) {
	return floor >= 1 && floor <= floors ? peakArena_lang.list("content")[floor] : "";
}

} // namespace mirevale::peakArena
