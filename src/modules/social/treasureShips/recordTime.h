#pragma once

#include "core/utils.h"

namespace mirevale::treasureShips {

/// When something happened at sea, as "2026-05-01 14:03:09".
inline std::string recordTime(int64_t time) {
	std::string day = timeConversion(time, "yyyy-mm-dd");
	for (char& letter : day)
		if (letter == '/') letter = '-';
	return day + " " + timeConversion(time, "hh-mm-ss");
}

} // namespace mirevale::treasureShips
