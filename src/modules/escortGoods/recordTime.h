#pragma once

#include "utils/utils.h"

namespace mirevale::escortGoods {

/// When something happened at sea, as "2026-05-01 14:03:09".
inline std::string recordTime(int64_t time) {
	std::string day = timeConversion(time, "yyyy-mm-dd");
	for (char& letter : day)
		if (letter == '/') letter = '-';
	return day + " " + timeConversion(time, "hh-mm-ss");
}

} // namespace mirevale::escortGoods
