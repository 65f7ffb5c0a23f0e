/*
 * Lays out a text in one style and draws it in its box. The setters compare first and call
 * layOut() only when something that shapes the layout has changed; it renews both the layout and
 * the node's size. Changes of a single trait go through a copy of the style and setStyle(), so the
 * comparison stands in one place.
 */
#include "engine/scene/Label.h"

#include "engine/base/Singletons.h"
#include "engine/base/Utf8.h"

namespace engine {

Label::Label(std::string text, float fontSize, Color letterColor)
    : content(std::move(text)) {
	setAnchor({0.5f, 0.5f});
	style.size = fontSize;
	style.color = letterColor;
	layOut();
}

void Label::setText(std::string text) {
	if (text == content) return;
	content = std::move(text);
	layOut();
}

void Label::setStyle(const TextStyle& newStyle) {
	if (newStyle == style) return;
	style = newStyle;
	layOut();
}

void Label::setFontSize(float size) {
	TextStyle changed = style;
	changed.size = size;
	setStyle(changed);
}

void Label::setColor(Color newColor) {
	TextStyle changed = style;
	changed.color = newColor;
	// A second colour of the old style would otherwise stay in the letters.
	changed.lowerColor.reset();
	setStyle(changed);
}

void Label::setBold(bool bold) {
	TextStyle changed = style;
	changed.bold = bold;
	setStyle(changed);
}

// Replaces the whole style, so sizes and colours set earlier are lost.
void Label::setFont(const std::string& name) { setStyle(the<Fonts>().style(name)); }

void Label::setOutline(float width, Color newColor) {
	TextStyle changed = style;
	changed.outline = width;
	changed.outlineColor = newColor;
	setStyle(changed);
}

void Label::setBox(Size size) {
	if (size == box) return;
	box = size;
	layOut();
}

void Label::setAlign(Align horizontal, Align vertical) {
	// Only draw() reads this, so a change of it alone needs no new layout.
	verticalAlign = vertical;
	if (horizontal == horizontalAlign) return;
	horizontalAlign = horizontal;
	layOut();
}

void Label::setFit(bool newFit) {
	if (newFit == fits) return;
	fits = newFit;
	layOut();
}

TextLayout Label::fitted() const {
	// The least size that is still easy to read on a phone.
	constexpr float smallest = 14;
	TextStyle smaller = style;
	// Holds smaller by reference, so each call measures with the size and outline of that moment.
	auto widthOf = [&](const std::string& text) { return TextLayout({{text, smaller, {}}}).size().width; };
	float width = widthOf(content);
	if (width > box.width) {
		// The first guess comes from the proportion: size 24, 150 wide in a box of 100, gives 16.
		// A style that is already below the smallest size is never enlarged.
		smaller.size = std::max(std::min(smallest, style.size), std::floor(style.size * box.width / width));
		// Letters don't shrink quite evenly: perhaps one size less fits.
		while (smaller.size > smallest && widthOf(content) > box.width) --smaller.size;
		smaller.outline *= smaller.size / style.size;
	}
	// Measured again, since the outline has become thinner too. Only what is still too wide gets
	// dots.
	if (widthOf(content) <= box.width) return TextLayout({{content, smaller, {}}}, box.width, horizontalAlign);
	const std::string shorter = withDots(content, [&](const std::string& text) { return widthOf(text) <= box.width; });
	return TextLayout({{shorter, smaller, {}}}, box.width, horizontalAlign);
}

void Label::layOut() {
	layout = fits && box.width > 0 ? fitted() : TextLayout({{content, style, {}}}, box.width, horizontalAlign);
	Size taken = layout.size();
	// A side of the box that is 0 takes the text's own measure.
	Node::setSize({box.width > 0 ? box.width : taken.width, box.height > 0 ? box.height : taken.height});
}

void Label::draw(Renderer& renderer, const DrawState& state) {
	float free = size().height - layout.size().height;
	// In a box 50 high with a text of 21, 29 are free: Start draws at 50, Center at 35 and End at
	// 21.
	float gap = verticalAlign == Align::Start ? 0 : verticalAlign == Align::End ? free : std::round(free / 2);
	layout.draw(renderer, state, {0, size().height - gap});
}

} // namespace engine
