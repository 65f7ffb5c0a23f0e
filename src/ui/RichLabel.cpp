/*
 * Turns bracketed markup into runs of text and pictures and lays them out in a label. The markup
 * stays the source: a changed text, letter size, colour or fitting goes through readRuns(), which
 * builds the runs anew, makes deep colours bold and ends in fit(). That chooses between wrapping,
 * a free single line and shrinking, and sets the node's size from the result.
 */
#include "ui/RichLabel.h"

#include "core/utils.h"
#include "engine/base/Utf8.h"

#include <charconv>
#include <cstring>
#include <optional>

namespace mirevale {

namespace {

constexpr int smallest = 8, largest = 72;

/// Where the bracketed group ends that begins at each place, just behind its bracket; 0 where none begins.
std::vector<size_t> endsOfGroups(std::string_view text) {
	// A stack of open brackets pairs them in one pass: in "a[b[c]]" the places 3 and 1 get the
	// ends 6 and 7. A bracket that isn't closed keeps its 0, and a closing one without a partner
	// is skipped.
	std::vector<size_t> ends(text.size()), open;
	for (size_t i = text.find_first_of("[]"); i != text.npos; i = text.find_first_of("[]", i + 1)) {
		if (text[i] == '[') {
			open.push_back(i);
		} else if (!open.empty()) {
			ends[open.back()] = i + 1;
			open.pop_back();
		}
	}
	return ends;
}

/// Each part that can't be read is that of the other colour.
Color readColor(std::string_view digits, Color otherwise) {
	// Keeps the last six digits, so that a "#" or an alpha in front falls away: "#ff8000" reads as
	// ff8000.
	if (digits.size() > 6) digits.remove_prefix(digits.size() - 6);
	auto part = [&](size_t at, uint8_t other) {
		uint8_t value = 0;
		if (digits.size() < at + 2) return other;
		auto [end, error] = std::from_chars(&digits[at], &digits[at] + 2, value, 16);
		return error == std::errc() && end == &digits[at] + 2 ? value : other;
	};
	return {part(0, otherwise.r), part(2, otherwise.g), part(4, otherwise.b)};
}

/// The blue, purple and red of the palette are easily lost on dark ground unless their letters are bold.
bool isDeep(Color color) {
	// Pure blue has a light of 25 and a strongest part of 255, so it is deep; pure green reaches
	// 153 and is not.
	const int light = (color.r * 3 + color.g * 6 + color.b) / 10, most = std::max({color.r, color.g, color.b});
	return light < 130 && most > 180;
}

/// A picture of the game, not any file of the device.
bool isOwnPicture(std::string_view path) {
	// The added slashes let one search find ".." at the start, in the middle or at the end, while
	// a name such as "a..b.png" passes.
	return !path.empty() && path.front() != '/' && path.find_first_of("\\:") == path.npos &&
	       ("/" + std::string(path) + "/").find("/../") == std::string::npos;
}

/// What a tag says of its run.
struct Tag {
	/// Names the closing tag.
	std::string name;
	std::optional<Color> color;
	std::optional<float> size;
	std::string picture;
	bool bold = false;

	Tag(std::string_view inside, Color defaultColor) {
		for (const std::string& piece : Split(inside, " ")) {
			auto pair = Split(piece, "=");
			if (pair.empty()) continue;
			std::string_view key = pair[0], value = pair.size() > 1 ? pair[1] : std::string_view();
			if (name.empty()) name = key;
			if (key == "fontColor")
				color = readColor(value, defaultColor);
			else if (key == "fontSize") {
				if (auto number = toNumber(value); number > 0)
					size = static_cast<float>(std::clamp<int64_t>(number, smallest, largest));
			} else if (key == "bold") {
				bold = value == "true";
			} else {
				// Any other key ends the reading, so what stands behind it in the tag is ignored.
				if (key == "image" && isOwnPicture(value)) picture = value;
				return;
			}
		}
	}
};

} // namespace

RichLabel::RichLabel(RichLabelParams params)
    : fontSize(params.fontSize)
    , fontColor(params.fontColor)
    , extends(params.autoExtend) {
	setAlign(params.align);
	setDimensions(params.dimensions);
	// An empty text equals the markup of a new label and returns early; the size then comes from
	// setDimensions() above.
	setLabelString(params.text);
}

void RichLabel::setLabelString(std::string_view newMarkup) {
	if (markup == newMarkup) return;
	markup = newMarkup;
	readRuns();
}

void RichLabel::setFontSize(float size) {
	fontSize = size;
	readRuns();
}

void RichLabel::setFontColor(Color color) {
	fontColor = color;
	readRuns();
}

void RichLabel::readRuns() {
	auto runs = readMarkup(markup, fontColor, fontSize);
	for (Run& run : runs) run.bold |= isDeep(run.color);
	setRuns(std::move(runs));
	fit();
}

void RichLabel::setFit(bool newFit) {
	fits = newFit;
	readRuns();
}

void RichLabel::shrink() {
	// The least size that is still easy to read on a phone.
	constexpr float readable = 14;
	setWrapWidth(0);
	auto now = runs();
	const auto isLarge = [](const Run& run) { return run.size > readable; };
	// Each round takes 1 from the runs above 14 and measures again: 24 and 16 become 22 and 14
	// after two rounds, then just the first goes on.
	while (textSize().width > area.width && std::ranges::any_of(now, isLarge)) {
		for (Run& run : now)
			if (isLarge(run)) run.size = std::max(readable, run.size - 1);
		setRuns(now);
	}
	if (textSize().width <= area.width) return;
	auto& longest = *std::ranges::max_element(now, {}, [](const Run& run) { return run.text.size(); });
	// The test puts each candidate into the label to measure it, hence the copy of the text here
	// and the setRuns() afterwards, which shows the one chosen.
	longest.text = withDots(std::string(longest.text), [&](const std::string& text) {
		longest.text = text;
		setRuns(now);
		return textSize().width <= area.width;
	});
	setRuns(now);
}

Size RichLabel::getLabelSize() const { return extends ? textSize() : area; }

void RichLabel::setDimensions(Size dimensions) {
	area = dimensions;
	// Fitted letters may have been shrunk for the former width, so they start again from the
	// markup.
	fits ? readRuns() : fit();
	setAnchor({0.5f, hangs() ? 1 : 0.5f});
}

void RichLabel::fit() {
	bool free = extends || area.width <= 0;
	if (fits && !free)
		shrink();
	else
		setWrapWidth(free ? 0 : area.width);
	setSize(free ? textSize() : Size{area.width, hangs() ? textSize().height : area.height});
}

std::vector<RichText::Run> RichLabel::readMarkup(std::string_view text, Color color, float size) {
	if (text == " ") return {{" ", color, size, {}}};
	std::vector<Run> runs;
	const auto ends = endsOfGroups(text);
	for (size_t begin = text.find('['); begin != text.npos; begin = text.find('[', begin)) {
		size_t end = ends[begin];
		if (end == 0) {
			++begin;
			continue;
		}
		std::string_view inside = text.substr(begin + 1, end - begin - 2);
		begin = end;
		if (inside.starts_with('/') || inside.find('=') == inside.npos) continue;

		Tag tag(inside, color);
		std::string closing = "[/" + tag.name + "]";
		// The content reaches to the first closing tag of that name, or to the end of the text
		// without one. Tags inside it aren't read as tags.
		size_t close = text.find(closing, begin);
		std::string_view content = text.substr(begin, close == text.npos ? close : close - begin);
		begin = close == text.npos ? text.size() : close + closing.size();

		// Text needs a colour in its tag: "[fontSize=30]Hi[/fontSize]" makes no run, just a log
		// entry.
		if (tag.color)
			runs.push_back({std::string(content), *tag.color, tag.size.value_or(size), {}, tag.bold});
		else if (!tag.picture.empty())
			runs.push_back({{}, color, size, tag.picture});
		else if (content == " ")
			runs.push_back({" ", color, size, {}});
		else
			log("not define");
	}
	return runs;
}

} // namespace mirevale
