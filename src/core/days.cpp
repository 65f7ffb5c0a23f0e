/*
 * Shifts times by eight hours, so that midnights in China fall on multiples of a day and the rest
 * is division.
 */
#include "core/days.h"

#include <cmath>

namespace mirevale {

namespace {
constexpr double toChina = 8 * oneHour;
} // namespace

int dayOf(double time) { return static_cast<int>(std::floor((time + toChina) / oneDay)); }
double midnightOf(int day) { return double(day) * oneDay - toChina; }
// The first day was a Thursday.
int weekOf(int day) { return (day + 3) / 7; }
// Day 0 gives (0 + 3) % 7 + 1 = 4, Thursday. Day 4 gives 1, Monday, just where weekOf() goes from
// 0 to 1.
int weekdayOf(double time) { return (dayOf(time) + 3) % 7 + 1; }
int secondsOfDay(double time) { return static_cast<int>(std::fmod(time + toChina, oneDay)); }

} // namespace mirevale
