/*
 * Turns the markup of notices into runs of text with colour and size, and stacks these as labels.
 * readNotice and readOldNotice each read one markup, but both give the same NoticeLine vectors, so
 * stackLines can lay out either. Unfinished markers raise no error: their text is left out, or the
 * line is shown plainly when it has no colour pair at all.
 */
#include "modules/start/loginNotice/noticeText.h"

#include "ui/ColorUtils.h"
#include "ui/RichLabel.h"

namespace mirevale::loginNotice {

using engine::RichText;

namespace {

constexpr float plainSize = 20;

/// What stands between two equal markers.
struct Pair {
	size_t begin, end;
	int value;
};

/// All pairs of the markers "[LETTERnumber]" of a line, in the order in which they end.
std::vector<Pair> pairs(std::string_view line, char letter, int first, int last, int step) {
	std::vector<Pair> result;
	for (int value = first; value <= last; value += step) {
		// The closing bracket belongs to the marker, so "[c1]" isn't found inside "[c10]". The
		// search goes on behind the closing marker: "[c1]a[c1]b[c1]c[c1]" gives a and c, while b
		// lies between two pairs.
		std::string marker = fmt::format("[{}{}]", letter, value);
		for (size_t at = 0;;) {
			size_t begin = line.find(marker, at);
			size_t end = begin == line.npos ? begin : line.find(marker, begin + marker.size());
			if (end == line.npos) break;
			result.push_back({begin + marker.size(), end, value});
			at = end + marker.size();
		}
	}
	// The pairs were collected value by value, so the sort brings back their order in the line. No
	// two markers start at the same place, so no two ends are equal.
	std::sort(result.begin(), result.end(), [](const Pair& one, const Pair& other) { return one.end < other.end; });
	return result;
}

NoticeLine readLine(std::string_view line) {
	auto runs = pairs(line, 'c', 1, 10, 1), sizes = pairs(line, 'a', 18, 30, 2);
	if (runs.empty()) return {{std::string(line), ColorUtils::getRgbaColor(Palette::White), plainSize, ""}};
	NoticeLine result;
	// Runs and sizes are matched by index alone, not by which encloses which; a run beyond the
	// last size gets plainSize.
	for (size_t i = 0; i < runs.size(); ++i)
		result.push_back({std::string(line.substr(runs[i].begin, runs[i].end - runs[i].begin)),
		                  ColorUtils::getRgbaColor(runs[i].value),
		                  i < sizes.size() ? static_cast<float>(sizes[i].value) : plainSize, ""});
	return result;
}

/// The text between the next two markers, from a place that moves on behind them; nothing when there is none.
std::optional<std::string_view> between(std::string_view text, std::string_view open, std::string_view close,
                                        size_t& at) {
	size_t begin = text.find(open, at);
	size_t end = begin == text.npos ? begin : text.find(close, begin + open.size());
	if (end == text.npos) return std::nullopt;
	at = end + close.size();
	return text.substr(begin + open.size(), end - begin - open.size());
}

} // namespace

std::vector<NoticeLine> readNotice(std::string_view text) {
	constexpr std::string_view lineEnd = "[n]";
	std::vector<NoticeLine> lines;
	while (true) {
		size_t end = text.find(lineEnd);
		// Without a further "[n]" end is npos, and substr takes the whole rest. An empty text thus
		// gives one empty line, and a closing "[n]" adds one.
		lines.push_back(readLine(text.substr(0, end)));
		if (end == text.npos) return lines;
		text.remove_prefix(end + lineEnd.size());
	}
}

std::vector<NoticeLine> readOldNotice(std::string_view text) {
	std::vector<NoticeLine> lines;
	bool continues = false;
	for (size_t at = 0;;) {
		// The three calls must stay in this order, as each moves the place behind what it found.
		// The first incomplete segment ends the reading, and the lines before it are kept.
		auto colour = between(text, "<#", "#>", at), size = between(text, "<|", "|>", at);
		auto content = between(text, "{&", "&}", at);
		if (!colour || !size || !content) return lines;
		if (!continues) lines.emplace_back();
		// The mark tells about the next segment: "one >>" followed by "two" makes a single line,
		// with the ">>" cut off.
		continues = content->ends_with(">>");
		if (continues) content->remove_suffix(2);
		auto runs = RichLabel::readMarkup(
		    fmt::format("[fontColor={} fontSize={}]{}[/fontColor]", *colour, *size, ColorUtils::plainText(*content)));
		lines.back().insert(lines.back().end(), runs.begin(), runs.end());
	}
}

float stackLines(engine::Node& area, const std::vector<NoticeLine>& lines, float width, engine::Vec2 upperLeft) {
	constexpr float gap = 4;
	float height = 0;
	for (NoticeLine runs : lines) {
		// An empty line takes its room too.
		if (runs.size() == 1 && runs.front().text.empty()) runs.front().text = " ";
		auto label = engine::make<RichText>();
		label->setAnchor({0, 1});
		label->setWrapWidth(width);
		label->setRuns(std::move(runs));
		label->setPosition(upperLeft - engine::Vec2{0, height});
		area.add(label);
		height += label->textSize().height + gap;
	}
	return height;
}

} // namespace mirevale::loginNotice
