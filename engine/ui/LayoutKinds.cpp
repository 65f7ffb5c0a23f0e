/*
 * Holds the table of element kinds that layout files can use, and the readers that turn attribute
 * texts into typed values. Each kind joins a function that makes the widget, one that gives it a
 * size, and a map of attributes. An attribute parses its text once and returns a setting that can
 * be applied to many widgets. The table is made by makeKinds and handed out by reference, so that
 * kinds added later stand beside the built-in ones. Text that can't be read throws a LayoutError.
 */
#include "engine/ui/LayoutKinds.h"

#include "engine/base/Singletons.h"
#include "engine/graphics/Pictures.h"
#include "engine/scene/RichText.h"
#include "engine/ui/Button.h"
#include "engine/ui/CheckBox.h"
#include "engine/ui/LayoutAttributes.h"
#include "engine/ui/PageView.h"
#include "engine/ui/Panel.h"
#include "engine/ui/Slider.h"
#include "engine/ui/TextField.h"

#include <charconv>

namespace engine {

namespace {

// The whole text has to be used up, so "12px", "3.0", " 5", "+5" and an empty text all throw, as
// does a number too large for the type.
template <class Number>
Number readWhole(const std::string& text) {
	Number result = 0;
	auto [end, error] = std::from_chars(text.data(), text.data() + text.size(), result);
	if (error != std::errc() || end != text.data() + text.size()) throw LayoutError(text, "is no whole number");
	return result;
}

} // namespace

template <>
std::string readLayoutValue(const std::string& text, const Palette&) {
	std::string result;
	for (size_t i = 0; i < text.size(); ++i) {
		// At the last character the comparison has just one character to look at and fails, so a
		// backslash at the end stays as it is.
		bool newLine = text.compare(i, 2, "\\n") == 0;
		result += newLine ? '\n' : text[i];
		// Skips the letter n after a backslash; other backslashes are copied unchanged.
		i += newLine;
	}
	return result;
}

template <>
float readLayoutValue(const std::string& text, const Palette&) {
	return readNumber(text);
}

template <>
double readLayoutValue(const std::string& text, const Palette&) {
	return readNumber(text);
}

template <>
int readLayoutValue(const std::string& text, const Palette&) {
	return readWhole<int>(text);
}

template <>
int64_t readLayoutValue(const std::string& text, const Palette&) {
	return readWhole<int64_t>(text);
}

template <>
bool readLayoutValue(const std::string& text, const Palette&) {
	// Other spellings such as "True" or "1" are refused instead of counting as false.
	if (text != "true" && text != "false") throw LayoutError(text, "is neither true nor false");
	return text == "true";
}

template <>
Color readLayoutValue(const std::string& text, const Palette& palette) {
	return readColor(text, palette);
}

template <>
Size readLayoutValue(const std::string& text, const Palette&) {
	auto numbers = readNumbers(text);
	if (numbers.size() != 2) throw LayoutError(text, "is no size like 300x200");
	return {numbers[0], numbers[1]};
}

template <>
Vec2 readLayoutValue(const std::string& text, const Palette&) {
	auto numbers = readNumbers(text);
	if (numbers.size() == 1) return {numbers[0], numbers[0]};
	if (numbers.size() == 2) return {numbers[0], numbers[1]};
	throw LayoutError(text, "is neither one number nor two");
}

template <>
Insets readLayoutValue(const std::string& text, const Palette&) {
	auto numbers = readNumbers(text);
	if (numbers.size() == 1) return {numbers[0], numbers[0], numbers[0], numbers[0]};
	if (numbers.size() == 4) return {numbers[0], numbers[1], numbers[2], numbers[3]};
	throw LayoutError(text, "is neither one edge nor four (left, top, right, bottom)");
}

// The general template is deleted, so this specialisation, like those for Outline and Alignment
// below, has to stand before makeKinds, which uses it.
template <>
Direction readLayoutValue(const std::string& text, const Palette&) {
	if (text == "vertical") return Direction::Vertical;
	if (text == "horizontal") return Direction::Horizontal;
	if (text == "both") return Direction::Both;
	throw LayoutError(text, "is none of vertical, horizontal, both");
}

namespace {

/// A number and a colour: the width of an outline and what it is drawn in.
struct Outline {
	float width = 0;
	Color color;
};

/// How a text stands in its box, in the words of an anchor.
struct Alignment {
	Align horizontal = Align::Center, vertical = Align::Center;
};

} // namespace

template <>
Outline readLayoutValue(const std::string& text, const Palette& palette) {
	auto parts = readParts(text);
	if (parts.size() < 2) throw LayoutError(text, "is no outline like \"2 000000\"");
	// The parts are views into the text, so the difference of their addresses is where the second
	// one starts. In "2 000000" the colour is read from offset 2 up to the end, which lets it
	// consist of several parts.
	return {readNumber(parts[0]),
	        readColor(std::string_view(text).substr(static_cast<size_t>(parts[1].data() - text.data())), palette)};
}

template <>
Alignment readLayoutValue(const std::string& text, const Palette&) {
	Vec2 point = readAnchor(text);
	auto align = [](float share) { return share < 0.5f ? Align::Start : share > 0.5f ? Align::End : Align::Center; };
	// An anchor counts y from the bottom but the vertical alignment starts at the top, hence the
	// flip: the top left anchor (0, 1) gives Start for both directions.
	return {align(point.x), align(1 - point.y)};
}

namespace {

/// The path of a picture that must be there.
template <class T>
LayoutKind::Attribute picture(void (T::*setter)(std::string)) {
	return [setter](const std::string& path, const Palette&) -> LayoutKind::Setting {
		// Made before the check, because the exception carries the setting along: whoever catches
		// it can report the path and still apply it.
		auto setting = [setter, path](Node& node) { (static_cast<T&>(node).*setter)(path); };
		// An empty path is allowed and stands for no picture. The check happens when the attribute
		// is read, not each time a widget is built.
		if (!path.empty() && !the<Pictures>().has(path)) throw MissingPicture(path, setting);
		return setting;
	};
}

void setOutline(Label& label, const Outline& outline) { label.setOutline(outline.width, outline.color); }

template <class Change>
void changeRun(RichText& text, Change change) {
	// Works on a copy of the runs and sets them all back together. A text without runs gets one
	// first, so a colour or size that is applied before the text isn't lost. As each run is
	// changed, "text" gives the same words to all of them.
	auto runs = text.runs();
	if (runs.empty()) runs.emplace_back();
	for (auto& run : runs) change(run);
	text.setRuns(std::move(runs));
}

using Kinds = std::map<std::string, LayoutKind, std::less<>>;
using Attributes = LayoutKind::Attributes;

Kinds makeKinds() {
	// What all kinds share. The cast at "scale" picks one of several overloads of setScale.
	Attributes node{
	    {"name", attribute(&Node::setName)},
	    {"tag", attribute(&Node::setTag)},
	    {"scale", attribute(static_cast<void (Node::*)(Vec2)>(&Node::setScale))},
	    {"rotation", attribute(&Node::setRotation)},
	    {"opacity", attribute(&Node::setOpacity)},
	    {"tint", attribute(&Node::setTint)},
	    {"visible", attribute(&Node::setVisible)},
	    {"grey", attribute(&Node::setGrey)},
	    {"additive", attribute(&Node::setAdditive)},
	    {"touchable", attribute(&Node::setTouchable)},
	    {"passOn", attribute(&Node::setPassOn)},
	};
	Attributes scrolling{
	    {"direction", attribute(&ScrollView::setDirection)},
	    {"inner", attribute(&ScrollView::setInnerSize)},
	    {"more", picture(&ScrollView::setMorePicture)},
	};
	// Inserting into a map leaves existing keys alone, so an attribute of the more special kind
	// wins over one of the same name from Node. The same holds for the titles below and in
	// widgetKind.
	scrolling.insert(node.begin(), node.end());
	// These reach through the button to its title, which is created by the first of them that is
	// applied.
	Attributes titled{
	    {"text", attribute(&Button::setTitle)},
	    {"fontSize", attribute<Button, float>([](Button& b, const float& size) { b.title().setFontSize(size); })},
	    {"color", attribute<Button, Color>([](Button& b, const Color& color) { b.title().setColor(color); })},
	    {"bold", attribute<Button, bool>([](Button& b, const bool& bold) { b.title().setBold(bold); })},
	    {"font", attribute<Button, std::string>([](Button& b, const std::string& font) { b.title().setFont(font); })},
	    {"outline",
	     attribute<Button, Outline>([](Button& b, const Outline& outline) { setOutline(b.title(), outline); })},
	};
	titled.insert(node.begin(), node.end());

	Kinds kinds;
	// All five are plain nodes here. What makes a row, column or grid of them is the table that
	// the reader puts into the blueprint, and its attributes, such as "gap", are the reader's too.
	for (const char* name : {"Layout", "Node", "Row", "Column", "Grid"}) {
		kinds[name] = widgetKind<Node>({}, node);
		// Replaces the maker from widgetKind so that these nodes are anchored in their middle.
		kinds[name].make = [] {
			auto result = make<Node>();
			result->setAnchor({0.5f, 0.5f});
			return result;
		};
	}
	kinds["Panel"] =
	    widgetKind<Panel>({{"color", attribute(&Panel::setColor)}, {"clips", attribute(&Panel::setClips)}}, node);
	kinds["Picture"] = widgetKind<Picture>(
	    {{"picture", picture(&Picture::setPath)}, {"slices", attribute(&Picture::setSlices)}}, node);
	kinds["Label"] = widgetKind<Label>(
	    {
	        {"text", attribute(&Label::setText)},
	        {"fontSize", attribute(&Label::setFontSize)},
	        {"color", attribute(&Label::setColor)},
	        {"font", attribute(&Label::setFont)},
	        {"bold", attribute(&Label::setBold)},
	        {"align", attribute<Label, Alignment>([](Label& label, const Alignment& align) {
		         label.setAlign(align.horizontal, align.vertical);
	         })},
	        {"outline", attribute<Label, Outline>(&setOutline)},
	        {"fit", attribute(&Label::setFit)},
	    },
	    node);
	// The size of a label in a layout is the box that its text is set in, so it goes to setBox and
	// not to setSize.
	kinds["Label"].resize = [](Node& label, Size box) { static_cast<Label&>(label).setBox(box); };
	kinds["RichText"] = widgetKind<RichText>(
	    {
	        {"text", attribute<RichText, std::string>([](RichText& rich, const std::string& text) {
		         changeRun(rich, [&](RichText::Run& run) { run.text = text; });
	         })},
	        {"fontSize", attribute<RichText, float>([](RichText& rich, const float& size) {
		         changeRun(rich, [&](RichText::Run& run) { run.size = size; });
	         })},
	        {"color", attribute<RichText, Color>([](RichText& rich, const Color& color) {
		         changeRun(rich, [&](RichText::Run& run) { run.color = color; });
	         })},
	    },
	    node);
	// The width sets where lines break. A height of 0 or less leaves the size as the wrapped text
	// gives it; a positive one is set afterwards, together with the width.
	kinds["RichText"].resize = [](Node& text, Size size) {
		static_cast<RichText&>(text).setWrapWidth(size.width);
		if (size.height > 0) text.setSize(size);
	};
	kinds["Button"] = widgetKind<Button>(
	    {
	        {"picture", picture(&Button::setPicture)},
	        {"pressedPicture", picture(&Button::setPressedPicture)},
	        {"dimPicture", picture(&Button::setDimPicture)},
	        {"slices", attribute(&Button::setSlices)},
	        {"bright", attribute(&Button::setBright)},
	        {"fit", attribute(&Button::setFit)},
	    },
	    titled);
	kinds["CheckBox"] = widgetKind<CheckBox>(
	    {
	        {"picture", picture(&CheckBox::setPicture)},
	        {"mark", picture(&CheckBox::setMark)},
	        {"checked", attribute(&CheckBox::setChecked)},
	    },
	    node);
	kinds["LoadingBar"] = widgetKind<LoadingBar>(
	    {
	        {"picture", picture(&LoadingBar::setPicture)},
	        {"slices", attribute(&LoadingBar::setSlices)},
	        {"percent", attribute(&LoadingBar::setPercent)},
	    },
	    node);
	kinds["Slider"] = widgetKind<Slider>(
	    {
	        {"picture", picture(&Slider::setPicture)},
	        {"fill", picture(&Slider::setFill)},
	        {"knob", picture(&Slider::setKnob)},
	        {"slices", attribute(&Slider::setSlices)},
	        {"percent", attribute(&Slider::setPercent)},
	    },
	    node);
	kinds["TextField"] = widgetKind<TextField>(
	    {
	        {"picture", picture(&TextField::setPicture)},
	        {"slices", attribute(&TextField::setSlices)},
	        {"padding", attribute(&TextField::setPadding)},
	        {"text", attribute(&TextField::setText)},
	        {"placeholder", attribute(&TextField::setPlaceholder)},
	        {"placeholderColor", attribute(&TextField::setPlaceholderColor)},
	        {"fontSize", attribute(&TextField::setFontSize)},
	        {"color", attribute(&TextField::setColor)},
	        {"limit", attribute(&TextField::setLimit)},
	        {"secret", attribute(&TextField::setSecret)},
	        {"digitsOnly", attribute(&TextField::setDigitsOnly)},
	        {"multiline", attribute(&TextField::setMultiline)},
	    },
	    node);
	kinds["ScrollView"] = widgetKind<ScrollView>({}, scrolling);
	kinds["ScrollList"] = widgetKind<ScrollList>({{"gap", attribute(&ScrollList::setGap)}}, scrolling);
	// Takes the attributes of Node alone, so "direction", "inner" and "more" are unknown to a
	// PageView.
	kinds["PageView"] = widgetKind<PageView>({}, node);
	// For these kinds the reader derives an anchor from the place if the layout gives none.
	for (const char* name : {"Label", "RichText"}) kinds[name].grows = true;
	return kinds;
}

// A type of its own, so that the table can be reached through the<AllKinds>().
struct AllKinds {
	Kinds kinds = makeKinds();
};

} // namespace

Kinds& layoutKinds() { return the<AllKinds>().kinds; }

} // namespace engine
