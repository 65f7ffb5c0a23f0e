#pragma once

#include "language/Texts.h"

namespace mirevale::answer {

/// "1天2小时3分".
inline std::string daysLeft(double seconds) {
	const auto minutes = static_cast<int>(seconds) / 60;
	constexpr int hour = 60, day = 24 * hour;
	return formatText(answer_lang["content1"], minutes / day, minutes % day / hour, minutes % hour);
}

} // namespace mirevale::answer
