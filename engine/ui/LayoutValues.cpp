/*
 * Turns the text of layout attributes into numbers, colours, points, places and sizes. Most
 * readers first cut the text with readParts, then hand each piece to readNumber or, for places and
 * sizes, to readMeasure, which also knows words. A piece that fits nothing ends in a LayoutError
 * that quotes it. No state is kept besides constant word tables, and the pieces are views, so the
 * text given must outlive them.
 */
#include "engine/ui/LayoutValues.h"

#include <charconv>

namespace engine {

namespace {

using Measure = Blueprint::Measure;

/// Reads a word with a distance behind it ("right-20"), or a number alone.
Measure readMeasure(std::string_view text, const std::map<std::string_view, float>& words) {
	// The leading letters are the word: "right-20" gives "right" and leaves "-20" as the distance.
	size_t length = 0;
	while (length < text.size() && std::isalpha(static_cast<unsigned char>(text[length]))) ++length;
	// Without a word the share is 0 and the last field false, by which readPlace tells a bare
	// number from a word.
	if (length == 0) return {0, readNumber(text), false};
	auto word = words.find(text.substr(0, length));
	if (word == words.end()) {
		std::string all;
		for (const auto& entry : words) all += (all.empty() ? "" : ", ") + std::string(entry.first);
		throw LayoutError(text, "is neither a number nor one of " + all);
	}
	std::string_view rest = text.substr(length);
	// from_chars takes a minus but no plus, so "left+15" needs its plus removed while "right-20"
	// keeps its sign.
	if (rest.starts_with('+')) rest.remove_prefix(1);
	return {word->second, rest.empty() ? 0 : readNumber(rest), true};
}

} // namespace

float readNumber(std::string_view text) {
	float result = 0;
	auto [end, error] = std::from_chars(text.data(), text.data() + text.size(), result);
	// from_chars stops quietly at the first character that doesn't fit, so "12px" is caught only
	// by comparing the end.
	if (text.empty() || error != std::errc() || end != text.data() + text.size())
		throw LayoutError(text, "is no number");
	return result;
}

int readCount(std::string_view text, int most) {
	float count = readNumber(text);
	// The range is tested before the cast, which is undefined for floats too large for an int.
	// "nan" passes both bounds but fails the last test, as it equals nothing.
	if (count < 1 || count > static_cast<float>(most) || count != std::floor(count))
		throw LayoutError(text, fmt::format("is no whole number from 1 to {}", most));
	return static_cast<int>(count);
}

std::vector<std::string_view> readParts(std::string_view text) {
	std::vector<std::string_view> parts;
	auto isDigit = [&](size_t at) { return at < text.size() && text[at] >= '0' && text[at] <= '9'; };
	size_t begin = 0;
	// Runs one step past the end so that the last part is stored too.
	for (size_t at = 0; at <= text.size(); ++at) {
		// "300x200" splits into 300 and 200, but the x in a word such as "max" stays.
		bool splits = at == text.size() || text[at] == ' ' || text[at] == ',' ||
		              (text[at] == 'x' && at > 0 && isDigit(at - 1) && isDigit(at + 1));
		if (!splits) continue;
		// Separators in a row leave empty parts, which are dropped: "10, 20" gives two.
		if (at > begin) parts.push_back(text.substr(begin, at - begin));
		begin = at + 1;
	}
	return parts;
}

std::vector<float> readNumbers(std::string_view text) {
	std::vector<float> result;
	for (auto part : readParts(text)) result.push_back(readNumber(part));
	return result;
}

Color readColor(std::string_view text, const Palette& palette) {
	auto parts = readParts(text);
	if (parts.empty() || parts.size() > 2) throw LayoutError(text, "is no colour");
	Color color;
	// Names go first, so a palette name made of six hexadecimal digits hides the colour it spells.
	if (auto named = palette.find(parts[0]); named != palette.end()) {
		color = named->second;
	} else {
		uint32_t value = 0;
		const char* end = parts[0].data() + parts[0].size();
		if (parts[0].size() != 6 || std::from_chars(parts[0].data(), end, value, 16).ptr != end)
			throw LayoutError(parts[0], "is neither a colour of the styles nor one like 9BE1FF");
		// Each cast keeps the lowest eight bits: 9BE1FF shifted by 8 is 9BE1, which leaves E1 for
		// green.
		color = {static_cast<uint8_t>(value >> 16), static_cast<uint8_t>(value >> 8), static_cast<uint8_t>(value)};
	}
	return parts.size() == 2 ? color.withAlpha(std::clamp(static_cast<int>(readNumber(parts[1])), 0, 255)) : color;
}

Vec2 readAnchor(std::string_view text) {
	static const std::map<std::string_view, Vec2> words{
	    {"left", {0, 0.5f}}, {"right", {1, 0.5f}}, {"top", {0.5f, 1}}, {"bottom", {0.5f, 0}}, {"center", {0.5f, 0.5f}}};
	auto parts = readParts(text);
	if (parts.empty() || parts.size() > 2) throw LayoutError(text, "is no point like \"left top\"");
	// Each word moves only the axis on which it is off the middle, so "left top" and "top left"
	// both give (0, 1), and "left" alone gives (0, 0.5).
	Vec2 result{0.5f, 0.5f};
	if (!words.contains(parts[0])) {
		if (parts.size() != 2) throw LayoutError(text, "is no point like \"left top\"");
		return {readNumber(parts[0]), readNumber(parts[1])};
	}
	for (auto part : parts) {
		auto word = words.find(part);
		if (word == words.end()) throw LayoutError(part, "is none of left, right, top, bottom, center");
		if (word->second.x != 0.5f) result.x = word->second.x;
		if (word->second.y != 0.5f) result.y = word->second.y;
	}
	return result;
}

std::pair<Measure, Measure> readPlace(std::string_view text) {
	static const std::map<std::string_view, float> across{{"left", 0.f}, {"center", 0.5f}, {"right", 1.f}};
	static const std::map<std::string_view, float> upright{{"bottom", 0.f}, {"center", 0.5f}, {"top", 1.f}};
	constexpr Measure middle{0.5f, 0, true};
	auto parts = readParts(text);
	// Unlike in an anchor, the order counts here: across, then upright. "right-20 top-10" gives
	// share 1 with -20 and share 1 with -10.
	if (parts.size() == 2) return {readMeasure(parts[0], across), readMeasure(parts[1], upright)};
	if (parts.size() != 1) throw LayoutError(text, "is no place like \"320 568\" or \"center top-20\"");
	// Must come before the attempt with the words for across, which would reject "top-40". That
	// value is centred across and gets share 1 with -40 upright.
	if (parts[0].starts_with("top") || parts[0].starts_with("bottom")) return {middle, readMeasure(parts[0], upright)};
	Measure alone = readMeasure(parts[0], across);
	// A bare number doesn't tell which axis it means, whereas "left" or "center+10" does.
	if (!alone.flush) throw LayoutError(text, "is one number; a place has two");
	return {alone, middle};
}

std::pair<Measure, Measure> readSize(std::string_view text) {
	static const std::map<std::string_view, float> full{{"full", 1.f}};
	auto parts = readParts(text);
	if (parts.size() == 1 && parts[0] == "full") return {{1, 0, false}, {1, 0, false}};
	if (parts.size() != 2) throw LayoutError(text, "is no size like 300x200 or \"full 60\"");
	// "full-40 60" gives the parent's whole width less 40, and a plain height of 60.
	return {readMeasure(parts[0], full), readMeasure(parts[1], full)};
}

} // namespace engine
