#pragma once

#include <optional>
#include <string>
#include <string_view>
#include <vector>

namespace mirevale {

// Count-downs are whole seconds from the server; every field has at least two digits.

/// "01:02:05".
std::string formatDownTime(double seconds);
/// "01天01时01分", with the seconds if asked for; "永久" for -1.
std::string formatDownTime2(double seconds, bool withSeconds = false);
/// "01:05", with hours only when there are some.
std::string formatDownTime3(double seconds);

/// A calendar time in local time as "yyyy-mm-dd" (2016/05/01), "hh-mm-ss" (14:03:09), "mm-dd" (05-01) or "hh-MM"
/// (14:03).
std::string timeConversion(int64_t time, std::string_view format);

/// The pieces between the separators; one at the very end adds no empty piece.
std::vector<std::string> Split(std::string_view text, std::string_view separator);
std::string Join(const std::vector<std::string>& list, std::string_view separator);

/// A text as the account service takes it: line breaks as CR LF, blanks as "+", all but letters, digits, "_" and "-" as
/// % and two digits.
std::string urlencode(std::string_view text);
/// The text in double quotes, with those in it as "&quot;".
std::string toQuot(std::string_view text);

/// The text as a whole number; 0 when it isn't one.
int64_t toNumber(std::string_view text);

/// How much of a whole there is, from 0 to 100; 0 when there is no whole.
double percentOf(double part, double whole);

} // namespace mirevale
