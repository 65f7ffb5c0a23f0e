#include "engine/ui/LayoutKinds.h"

#include "engine/base/Singletons.h"
#include "engine/graphics/Pictures.h"
#include "engine/scene/RichText.h"
#include "engine/ui/Button.h"
#include "engine/ui/CheckBox.h"
#include "engine/ui/PageView.h"
#include "engine/ui/Panel.h"
#include "engine/ui/Slider.h"
#include "engine/ui/TextField.h"

#include <charconv>

namespace engine {

namespace {

using Attribute = LayoutKind::Attribute;
using Setting = LayoutKind::Setting;

// ---- Reading values ----

template <class T>
T read(const std::string& text, const Palette&) = delete;

template <>
std::string read(const std::string& text, const Palette&) {
	std::string result;
	for (size_t i = 0; i < text.size(); ++i) {
		bool newLine = text.compare(i, 2, "\\n") == 0;
		result += newLine ? '\n' : text[i];
		i += newLine;
	}
	return result;
}

template <>
float read(const std::string& text, const Palette&) {
	return readNumber(text);
}

template <>
double read(const std::string& text, const Palette&) {
	return readNumber(text);
}

template <>
int read(const std::string& text, const Palette&) {
	int result = 0;
	auto [end, error] = std::from_chars(text.data(), text.data() + text.size(), result);
	if (error != std::errc() || end != text.data() + text.size()) throw LayoutError(text, "is no whole number");
	return result;
}

template <>
bool read(const std::string& text, const Palette&) {
	if (text != "true" && text != "false") throw LayoutError(text, "is neither true nor false");
	return text == "true";
}

template <>
Color read(const std::string& text, const Palette& palette) {
	return readColor(text, palette);
}

template <>
Size read(const std::string& text, const Palette&) {
	auto numbers = readNumbers(text);
	if (numbers.size() != 2) throw LayoutError(text, "is no size like 300x200");
	return {numbers[0], numbers[1]};
}

template <>
Vec2 read(const std::string& text, const Palette&) {
	auto numbers = readNumbers(text);
	if (numbers.size() == 1) return {numbers[0], numbers[0]};
	if (numbers.size() == 2) return {numbers[0], numbers[1]};
	throw LayoutError(text, "is neither one number nor two");
}

template <>
Insets read(const std::string& text, const Palette&) {
	auto numbers = readNumbers(text);
	if (numbers.size() == 1) return {numbers[0], numbers[0], numbers[0], numbers[0]};
	if (numbers.size() == 4) return {numbers[0], numbers[1], numbers[2], numbers[3]};
	throw LayoutError(text, "is neither one edge nor four (left, top, right, bottom)");
}

template <>
Direction read(const std::string& text, const Palette&) {
	if (text == "vertical") return Direction::Vertical;
	if (text == "horizontal") return Direction::Horizontal;
	if (text == "both") return Direction::Both;
	throw LayoutError(text, "is none of vertical, horizontal, both");
}

// ---- Attributes ----

/// An attribute that a setter of the widget takes as it is.
template <class T, class Value>
Attribute set(void (T::*setter)(Value)) {
	return [setter](const std::string& text, const Palette& palette) -> Setting {
		return [setter, value = read<std::decay_t<Value>>(text, palette)](Node& node) {
			(static_cast<T&>(node).*setter)(value);
		};
	};
}

/// An attribute that a function gives to the widget.
template <class T, class Value>
Attribute with(void (*apply)(T&, const Value&)) {
	return [apply](const std::string& text, const Palette& palette) -> Setting {
		return [apply, value = read<Value>(text, palette)](Node& node) { apply(static_cast<T&>(node), value); };
	};
}

/// The path of a picture that must be there.
template <class T>
Attribute picture(void (T::*setter)(std::string)) {
	return [setter](const std::string& path, const Palette&) -> Setting {
		auto setting = [setter, path](Node& node) { (static_cast<T&>(node).*setter)(path); };
		if (!path.empty() && !the<Pictures>().has(path)) throw MissingPicture(path, setting);
		return setting;
	};
}

/// A number and a colour: the width of an outline and what it is drawn in.
struct Outline {
	float width = 0;
	Color color;
};

template <>
Outline read(const std::string& text, const Palette& palette) {
	auto parts = readParts(text);
	if (parts.size() < 2) throw LayoutError(text, "is no outline like \"2 000000\"");
	return {readNumber(parts[0]),
	        readColor(std::string_view(text).substr(static_cast<size_t>(parts[1].data() - text.data())), palette)};
}

/// How a text stands in its box, in the words of an anchor.
struct Alignment {
	Align horizontal = Align::Center, vertical = Align::Center;
};

template <>
Alignment read(const std::string& text, const Palette&) {
	Vec2 point = readAnchor(text);
	auto align = [](float share) { return share < 0.5f ? Align::Start : share > 0.5f ? Align::End : Align::Center; };
	return {align(point.x), align(1 - point.y)};
}

void setOutline(Label& label, const Outline& outline) { label.setOutline(outline.width, outline.color); }

template <class Change>
void changeRun(RichText& text, Change change) {
	auto runs = text.runs();
	if (runs.empty()) runs.emplace_back();
	for (auto& run : runs) change(run);
	text.setRuns(std::move(runs));
}

using Kinds = std::map<std::string, LayoutKind, std::less<>>;
using Attributes = std::map<std::string, Attribute, std::less<>>;

/// The kind of a widget; it has the attributes of the widget's base class too.
template <class T>
LayoutKind kind(Attributes own, const Attributes& inherited) {
	own.insert(inherited.begin(), inherited.end());
	return {[] { return make<T>(); }, std::move(own), [](Node& node, Size size) { node.setSize(size); }};
}

Kinds makeKinds() {
	Attributes node{
	    {"name", set(&Node::setName)},
	    {"tag", set(&Node::setTag)},
	    {"scale", set(static_cast<void (Node::*)(Vec2)>(&Node::setScale))},
	    {"rotation", set(&Node::setRotation)},
	    {"opacity", set(&Node::setOpacity)},
	    {"tint", set(&Node::setTint)},
	    {"visible", set(&Node::setVisible)},
	    {"grey", set(&Node::setGrey)},
	    {"additive", set(&Node::setAdditive)},
	    {"touchable", set(&Node::setTouchable)},
	    {"passOn", set(&Node::setPassOn)},
	};
	Attributes scrolling{
	    {"direction", set(&ScrollView::setDirection)},
	    {"inner", set(&ScrollView::setInnerSize)},
	};
	scrolling.insert(node.begin(), node.end());
	Attributes titled{
	    {"text", set(&Button::setTitle)},
	    {"fontSize", with<Button, float>([](Button& b, const float& size) { b.title().setFontSize(size); })},
	    {"color", with<Button, Color>([](Button& b, const Color& color) { b.title().setColor(color); })},
	    {"bold", with<Button, bool>([](Button& b, const bool& bold) { b.title().setBold(bold); })},
	    {"font", with<Button, std::string>([](Button& b, const std::string& font) { b.title().setFont(font); })},
	    {"outline", with<Button, Outline>([](Button& b, const Outline& outline) { setOutline(b.title(), outline); })},
	};
	titled.insert(node.begin(), node.end());

	Kinds kinds;
	for (const char* name : {"Layout", "Node", "Row", "Column", "Grid"}) {
		kinds[name] = kind<Node>({}, node);
		kinds[name].make = [] {
			auto result = make<Node>();
			result->setAnchor({0.5f, 0.5f});
			return result;
		};
	}
	kinds["Panel"] = kind<Panel>({{"color", set(&Panel::setColor)}, {"clips", set(&Panel::setClips)}}, node);
	kinds["Picture"] =
	    kind<Picture>({{"picture", picture(&Picture::setPath)}, {"slices", set(&Picture::setSlices)}}, node);
	kinds["Label"] = kind<Label>(
	    {
	        {"text", set(&Label::setText)},
	        {"fontSize", set(&Label::setFontSize)},
	        {"color", set(&Label::setColor)},
	        {"font", set(&Label::setFont)},
	        {"bold", set(&Label::setBold)},
	        {"align", with<Label, Alignment>([](Label& label, const Alignment& align) {
		         label.setAlign(align.horizontal, align.vertical);
	         })},
	        {"outline", with<Label, Outline>(&setOutline)},
	        {"glow", set(&Label::setGlow)},
	    },
	    node);
	kinds["Label"].resize = [](Node& label, Size box) { static_cast<Label&>(label).setBox(box); };
	kinds["RichText"] = kind<RichText>(
	    {
	        {"text", with<RichText, std::string>([](RichText& rich, const std::string& text) {
		         changeRun(rich, [&](RichText::Run& run) { run.text = text; });
	         })},
	        {"fontSize", with<RichText, float>([](RichText& rich, const float& size) {
		         changeRun(rich, [&](RichText::Run& run) { run.size = size; });
	         })},
	        {"color", with<RichText, Color>([](RichText& rich, const Color& color) {
		         changeRun(rich, [&](RichText::Run& run) { run.color = color; });
	         })},
	    },
	    node);
	kinds["RichText"].resize = [](Node& text, Size size) {
		static_cast<RichText&>(text).setWrapWidth(size.width);
		if (size.height > 0) text.setSize(size);
	};
	kinds["Button"] = kind<Button>(
	    {
	        {"picture", picture(&Button::setPicture)},
	        {"pressedPicture", picture(&Button::setPressedPicture)},
	        {"dimPicture", picture(&Button::setDimPicture)},
	        {"slices", set(&Button::setSlices)},
	        {"bright", set(&Button::setBright)},
	    },
	    titled);
	kinds["CheckBox"] = kind<CheckBox>(
	    {
	        {"picture", picture(&CheckBox::setPicture)},
	        {"mark", picture(&CheckBox::setMark)},
	        {"checked", set(&CheckBox::setChecked)},
	    },
	    node);
	kinds["LoadingBar"] = kind<LoadingBar>(
	    {
	        {"picture", picture(&LoadingBar::setPicture)},
	        {"slices", set(&LoadingBar::setSlices)},
	        {"percent", set(&LoadingBar::setPercent)},
	    },
	    node);
	kinds["Slider"] = kind<Slider>(
	    {
	        {"picture", picture(&Slider::setPicture)},
	        {"fill", picture(&Slider::setFill)},
	        {"knob", picture(&Slider::setKnob)},
	        {"slices", set(&Slider::setSlices)},
	        {"percent", set(&Slider::setPercent)},
	    },
	    node);
	kinds["TextField"] = kind<TextField>(
	    {
	        {"picture", picture(&TextField::setPicture)},
	        {"slices", set(&TextField::setSlices)},
	        {"padding", set(&TextField::setPadding)},
	        {"text", set(&TextField::setText)},
	        {"placeholder", set(&TextField::setPlaceholder)},
	        {"placeholderColor", set(&TextField::setPlaceholderColor)},
	        {"fontSize", set(&TextField::setFontSize)},
	        {"color", set(&TextField::setColor)},
	        {"limit", set(&TextField::setLimit)},
	        {"secret", set(&TextField::setSecret)},
	        {"digitsOnly", set(&TextField::setDigitsOnly)},
	        {"multiline", set(&TextField::setMultiline)},
	    },
	    node);
	kinds["ScrollView"] = kind<ScrollView>({}, scrolling);
	kinds["ScrollList"] = kind<ScrollList>({{"gap", set(&ScrollList::setGap)}}, scrolling);
	kinds["PageView"] = kind<PageView>({}, node);
	for (const char* name : {"Label", "RichText"}) kinds[name].grows = true;
	return kinds;
}

} // namespace

const Kinds& layoutKinds() {
	static const Kinds kinds = makeKinds();
	return kinds;
}

} // namespace engine
