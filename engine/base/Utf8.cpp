#include "engine/base/Utf8.h"

#include <algorithm>
#include <cstdint>
#include <vector>

namespace engine {

namespace {

constexpr char32_t broken = 0xFFFFFFFF;

char32_t decode(std::string_view text, size_t& at) {
	auto first = static_cast<uint8_t>(text[at++]);
	if (first < 0x80) return first;
	size_t more = first >= 0xF0 ? 3 : first >= 0xE0 ? 2 : 1;
	if (first < 0xC2 || first > 0xF4 || text.size() - at < more) return broken;
	char32_t letter = first & (0x3Fu >> more);
	for (size_t i = 0; i < more; ++i) {
		auto next = static_cast<uint8_t>(text[at + i]);
		if ((next & 0xC0) != 0x80) return broken;
		letter = letter << 6 | (next & 0x3F);
	}
	bool overlong = (more == 2 && letter < 0x800) || (more == 3 && letter < 0x10000);
	if (overlong || letter > 0x10FFFF || (letter >= 0xD800 && letter < 0xE000)) return broken;
	at += more;
	return letter;
}

} // namespace

bool isUtf8(std::string_view text) {
	for (size_t at = 0; at < text.size();)
		if (decode(text, at) == broken) return false;
	return true;
}

char32_t nextCharacter(std::string_view text, size_t& at) {
	char32_t letter = decode(text, at);
	return letter == broken ? 0xFFFD : letter;
}

size_t characterBefore(std::string_view text, size_t at) {
	if (at > 0) --at;
	while (at > 0 && (text[at] & 0xC0) == 0x80) --at;
	return at;
}

size_t characterCount(std::string_view text) {
	size_t count = 0;
	for (size_t at = 0; at < text.size(); ++count) nextCharacter(text, at);
	return count;
}

std::string withDots(const std::string& text, const std::function<bool(const std::string&)>& fits) {
	// The last characters often tell names apart: "·12".
	size_t tail = text.size();
	for (int i = 0; i < 3; ++i) tail = characterBefore(text, tail);
	auto without = [&](size_t end) { return text.substr(0, end) + "…" + text.substr(tail); };
	// Where the text may end, the shortest first; the longest that fits is found by halving.
	std::vector<size_t> ends{tail};
	while (ends.back() > 0) ends.push_back(characterBefore(text, ends.back()));
	std::ranges::reverse(ends);
	auto tooLong = std::partition_point(ends.begin() + 1, ends.end(), [&](size_t end) { return fits(without(end)); });
	return without(*(tooLong - 1));
}

std::string_view trimmed(std::string_view text) {
	for (bool more = true; more;) {
		more = false;
		for (std::string_view blank : {" ", "\t", "\r", "\n", "\u3000"}) {
			if (text.starts_with(blank))
				text.remove_prefix(blank.size());
			else if (text.ends_with(blank))
				text.remove_suffix(blank.size());
			else
				continue;
			more = true;
		}
	}
	return text;
}

} // namespace engine
