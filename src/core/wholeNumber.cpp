/*
 * Reads typed digits strictly and gives nothing rather than a part of the input or a value cut to
 * the limit.
 */
#include "core/wholeNumber.h"

#include <charconv>

namespace mirevale {

std::optional<int64_t> wholeNumber(std::string_view text, int64_t most) {
	// from_chars would take a sign.
	if (text.empty() || text.front() < '0' || text.front() > '9') return std::nullopt;
	int64_t number = 0;
	auto [end, error] = std::from_chars(text.data(), text.data() + text.size(), number);
	// With a most of 100, "100" passes, while "101", "12a" and a number beyond 64 bits don't.
	if (error != std::errc() || end != text.data() + text.size() || number > most) return std::nullopt;
	return number;
}

} // namespace mirevale
