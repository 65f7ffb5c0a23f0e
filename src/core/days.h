#pragma once

namespace mirevale {

/// Lengths of time in seconds.
inline constexpr int oneHour = 3600, oneDay = 24 * oneHour, oneWeek = 7 * oneDay;

/// The number of the day of a moment. Days begin at midnight in China.
int dayOf(double time);
/// The moment at which a day begins.
double midnightOf(int day);
/// The number of the week of a day. Weeks begin on Monday.
int weekOf(int day);
/// The weekday of a moment, from 1 for Monday to 7 for Sunday, and its seconds since midnight.
int weekdayOf(double time);
int secondsOfDay(double time);

} // namespace mirevale
