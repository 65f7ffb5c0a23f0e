/*
 * Turns counts of seconds and calendar times into texts, and splits, joins, encodes and reads
 * texts. No function keeps anything between calls. The count-downs share padded(), and
 * formatDownTime3() shortens what formatDownTime() gives.
 */
#include "core/utils.h"

#include <charconv>
#include <ctime>

namespace mirevale {

namespace {

// Negative parts become "00" too. Longer ones aren't cut: 100 hours stay "100".
std::string padded(int64_t value) { return value > 0 ? fmt::format("{:02}", value) : "00"; }

} // namespace

std::string formatDownTime(double seconds) {
	auto s = static_cast<int64_t>(std::floor(seconds));
	// 3725 seconds give 3725 / 3600 = 1, 125 / 60 = 2 and 3725 % 60 = 5, so "01:02:05".
	return padded(s / 3600) + ":" + padded(s % 3600 / 60) + ":" + padded(s % 60);
}

std::string formatDownTime2(double seconds, bool withSeconds) {
	// Only exactly -1 means for ever; other negative values come out as zeros.
	if (seconds == -1) return "永久";
	auto s = static_cast<int64_t>(std::floor(seconds));
	std::string text = padded(s / 86400) + "天" + padded(s % 86400 / 3600) + "时" + padded(s % 3600 / 60) + "分";
	return withSeconds ? text + padded(s % 60) + "秒" : text;
}

std::string formatDownTime3(double seconds) {
	std::string text = formatDownTime(seconds);
	// 65 seconds are "00:01:05" at first and "01:05" after the cut behind the first colon.
	return seconds >= 3600 ? text : text.substr(text.find(':') + 1);
}

std::string timeConversion(int64_t time, std::string_view format) {
	// A format other than these four gives an empty result. "%X" follows the locale of the C
	// library.
	const char* form = format == "yyyy-mm-dd" ? "%Y/%m/%d"
	                   : format == "hh-mm-ss" ? "%X"
	                   : format == "mm-dd"    ? "%m-%d"
	                   : format == "hh-MM"    ? "%H:%M"
	                                          : "";
	std::time_t value = static_cast<std::time_t>(time);
	std::tm local{};
	char text[64];
	if (!*form || !localtime_r(&value, &local)) return {};
	return {text, std::strftime(text, sizeof text, form, &local)};
}

std::vector<std::string> Split(std::string_view text, std::string_view separator) {
	std::vector<std::string> pieces;
	// "a,,b," gives "a", an empty piece and "b": after the last comma no text is left, which ends
	// the loop.
	while (!text.empty()) {
		// An empty separator would be found at 0 each time and never shorten the text, so the
		// whole text becomes one piece.
		size_t end = separator.empty() ? text.npos : text.find(separator);
		pieces.emplace_back(text.substr(0, end));
		if (end == text.npos) break;
		text.remove_prefix(end + separator.size());
	}
	return pieces;
}

std::string Join(const std::vector<std::string>& list, std::string_view separator) {
	return fmt::format("{}", fmt::join(list, separator));
}

std::string urlencode(std::string_view text) {
	std::string result;
	for (char letter : text) {
		// isalnum() must not get a negative value, which a char of a UTF-8 text can have. Bytes
		// from 128 on are escaped whatever the locale says: "é" becomes "%C3%A9".
		auto byte = static_cast<unsigned char>(letter);
		if (letter == '\n')
			result += "%0D%0A";
		else if (letter == ' ')
			result += '+';
		else if (byte < 128 && (std::isalnum(byte) || letter == '_' || letter == '-'))
			result += letter;
		else
			result += fmt::format("%{:02X}", byte);
	}
	return result;
}

std::string toQuot(std::string_view text) {
	std::string result = "\"";
	for (char letter : text) {
		if (letter == '"')
			result += "&quot;";
		else
			result += letter;
	}
	return result + '"';
}

int64_t toNumber(std::string_view text) {
	int64_t number = 0;
	auto [end, error] = std::from_chars(text.data(), text.data() + text.size(), number);
	// The number must fill the whole text: "12a" gives 0, and so does one too large for 64 bits.
	return error == std::errc() && end == text.data() + text.size() ? number : 0;
}

double percentOf(double part, double whole) { return whole > 0 ? std::clamp(part * 100 / whole, 0.0, 100.0) : 0; }

} // namespace mirevale
