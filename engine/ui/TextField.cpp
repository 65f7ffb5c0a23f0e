#include "engine/ui/TextField.h"

#include "engine/base/Utf8.h"
#include "engine/graphics/Renderer.h"
#include "engine/scene/PressedKey.h"
#include "engine/scene/Stage.h"
#include "engine/ui/Notify.h"

namespace engine {

namespace {
constexpr std::string_view dot = "•";
constexpr float caretWidth = 2;

size_t characterAfter(std::string_view text, size_t at) {
	if (at < text.size()) nextCharacter(text, at);
	return at;
}

std::string dots(std::string_view text) {
	std::string result;
	for (size_t i = characterCount(text); i > 0; --i) result += dot;
	return result;
}

/// How far a text is pushed aside so that a part of it is seen, changed no more than needed.
float push(float before, float from, float to, float area, float whole) {
	return std::clamp(std::clamp(before, std::min(from, to - area), from), 0.f, std::max(0.f, whole - area));
}

Ref<Panel> bar(Color color) {
	auto result = make<Panel>(Size{}, color);
	result->setAnchor({0, 0});
	result->setVisible(false);
	return result;
}
} // namespace

TextField::TextField(Size fieldSize, std::string picture)
    : window(make<Panel>())
    , selection(bar({70, 140, 240, 150}))
    , mark(bar({}))
    , underline(bar({}))
    , label(make<Label>()) {
	setAnchor({0.5f, 0.5f});
	setTouchable(true);
	add(window);
	window->setClips(true);
	window->setAnchor({0, 0});
	label->setAlign(Align::Start);
	label->setAnchor({0, 1});
	window->add(selection);
	window->add(label);
	window->add(underline);
	window->add(mark);
	setPicture(std::move(picture));
	setFontSize(24);
	setSize(fieldSize);
}

void TextField::setText(std::string text) {
	content = std::move(text);
	composed.clear();
	caret = content.size();
	proposed = selected = false;
	layOut();
}

void TextField::propose(std::string text) {
	setText(std::move(text));
	proposed = true;
}

void TextField::setPlaceholder(std::string text) {
	placeholder = std::move(text);
	layOut();
}

void TextField::setPlaceholderColor(Color newColor) {
	placeholderColor = newColor;
	layOut();
}

void TextField::setFontSize(float newSize) {
	label->setFontSize(newSize);
	ruler.setFontSize(newSize);
	ruler.setText("国");
	lineHeight = std::max(1.f, ruler.size().height);
	layOut();
}

void TextField::setColor(Color newColor) {
	color = newColor;
	mark->setColor(color);
	underline->setColor(color);
	layOut();
}

void TextField::setSecret(bool newSecret) {
	secret = newSecret;
	layOut();
}

void TextField::setMultiline(bool newMultiline) {
	multiline = newMultiline;
	setSize(size());
}

void TextField::setPadding(float newPadding) {
	padding = newPadding;
	setSize(size());
}

void TextField::setSize(Size newSize) {
	Node::setSize(newSize);
	ground.setSize(newSize);
	float margin = multiline ? padding : 0;
	window->setPosition(padding, margin);
	window->setSize({std::max(0.f, newSize.width - 2 * padding), std::max(0.f, newSize.height - 2 * margin)});
	layOut();
}

void TextField::edit() { the<Stage>().setFocus(shared_from_this()); }

void TextField::draw(Renderer& renderer, const DrawState& state) {
	mark->setVisible(typing && std::fmod(the<Stage>().time() - typedAt, 1) < 0.6);
	ground.draw(renderer, state);
}

// ---- Typing ----

void TextField::touched(TouchPhase phase, Touch& touch) {
	if (phase == TouchPhase::Ended) {
		Vec2 point = label->fromScreen(touch.position);
		edit();
		if (std::exchange(proposed, false)) {
			selectAll();
		} else if (composed.empty()) {
			auto line = static_cast<int>((label->size().height - point.y) / lineHeight);
			moveTo(nearest(static_cast<size_t>(std::clamp(line, 0, static_cast<int>(lines.size()) - 1)), point.x));
		}
	}
	Node::touched(phase, touch);
}

void TextField::typed(std::string_view text) {
	composed.clear();
	bool grew = false;
	if (isUtf8(text)) {
		size_t count = selected ? 0 : characterCount(content);
		for (size_t at = 0, next; at < text.size(); at = next) {
			next = characterAfter(text, at);
			std::string_view letter = text.substr(at, next - at);
			if (!accepts(letter)) continue;
			if (limit > 0 && count >= static_cast<size_t>(limit)) break;
			if (std::exchange(selected, false)) content.clear(), caret = 0;
			content.insert(caret, letter);
			caret += letter.size();
			++count;
			grew = true;
		}
	}
	layOut();
	if (grew) notify(changed);
}

bool TextField::accepts(std::string_view letter) const {
	if (digitsOnly) return letter[0] >= '0' && letter[0] <= '9';
	if (letter == "\n") return multiline;
	return static_cast<uint8_t>(letter[0]) >= 0x20 && letter[0] != 0x7F;
}

void TextField::composing(std::string_view text) {
	if (!isUtf8(text)) return;
	if (selected && !text.empty()) erase(0, caret);
	composed = text;
	layOut();
}

void TextField::keyPressed(int key) {
	// While something is being composed, the keys belong to the input method.
	if (!composed.empty()) return;
	size_t line = lineOf(shownCaret);
	switch (key) {
	case Backspace:
		return erase(selected ? 0 : characterBefore(content, caret), caret);
	case Delete:
		return erase(selected ? 0 : caret, characterAfter(content, caret));
	case SelectAll:
		return selectAll();
	case Left:
		return moveTo(characterBefore(shown, shownCaret));
	case Right:
		return moveTo(characterAfter(shown, shownCaret));
	case Home:
		return moveTo(lines[line].begin);
	case End:
		return moveTo(lines[line].end);
	case Up:
		if (line > 0) moveTo(nearest(line - 1, widthOf(lines[line].begin, shownCaret)));
		return;
	case Down:
		if (line + 1 < lines.size()) moveTo(nearest(line + 1, widthOf(lines[line].begin, shownCaret)));
		return;
	case Return:
		if (multiline) return typed("\n");
		the<Stage>().setFocus(nullptr);
		return notify(returned);
	case Escape:
		return the<Stage>().setFocus(nullptr);
	default:
		return;
	}
}

void TextField::erase(size_t from, size_t to) {
	if (from == to) return;
	content.erase(from, to - from);
	caret = from;
	selected = false;
	layOut();
	notify(changed);
}

void TextField::selectAll() {
	caret = content.size();
	selected = !content.empty();
	layOut();
}

void TextField::focusChanged(bool has) {
	typing = has;
	selected = false;
	// What can be seen in the field stays there.
	if (!has && !composed.empty()) return typed(std::string(composed));
	layOut();
}

// ---- Showing ----

void TextField::moveTo(size_t shownLetter) {
	size_t letters = characterCount(std::string_view(shown).substr(0, shownLetter));
	for (caret = 0; letters > 0; --letters) caret = characterAfter(content, caret);
	selected = false;
	layOut();
}

float TextField::widthOf(size_t begin, size_t end) {
	ruler.setText(shown.substr(begin, end - begin));
	return begin == end ? 0 : ruler.size().width;
}

size_t TextField::lineOf(size_t letter) const {
	size_t line = 0;
	while (line + 1 < lines.size() && lines[line + 1].begin <= letter) ++line;
	return line;
}

size_t TextField::nearest(size_t line, float x) {
	auto [letter, end] = lines[line];
	float before = 0;
	while (letter < end) {
		size_t next = characterAfter(shown, letter);
		float after = widthOf(lines[line].begin, next);
		if (x < (before + after) / 2) break;
		before = after;
		letter = next;
	}
	return letter;
}

void TextField::breakLines() {
	lines = {{0, 0}};
	for (size_t at = 0, next; at < shown.size(); at = next) {
		next = characterAfter(shown, at);
		if (shown[at] == '\n')
			lines.push_back({next, next});
		else if (multiline && lines.back().begin < at && widthOf(lines.back().begin, next) > window->size().width)
			lines.push_back({at, next});
		else
			lines.back().end = next;
	}
}

void TextField::layOut() {
	std::string before = content.substr(0, caret), after = content.substr(caret), between = composed;
	if (secret)
		for (std::string* part : {&before, &between, &after}) *part = dots(*part);
	shown = before + between + after;
	shownCaret = before.size() + between.size();
	breakLines();

	bool empty = shown.empty();
	std::string text;
	for (const Line& line : lines) {
		if (line.begin > 0) text += '\n';
		text += std::string_view(shown).substr(line.begin, line.end - line.begin);
	}
	label->setText(empty ? placeholder : text);
	label->setColor(empty ? placeholderColor : color);
	typedAt = the<Stage>().time();

	// The text is pushed aside as far as the caret needs to be seen.
	Size area = window->size();
	size_t line = lineOf(shownCaret);
	float x = widthOf(lines[line].begin, shownCaret), higher = static_cast<float>(line) * lineHeight;
	float height = static_cast<float>(lines.size()) * lineHeight;
	pushed = typing ? Vec2{push(pushed.x, x, x + caretWidth, area.width, label->size().width + caretWidth),
	                       push(pushed.y, higher, higher + lineHeight, area.height, height)}
	                : Vec2{};
	float top = multiline ? area.height + pushed.y : (area.height + height) / 2;
	label->setPosition(-pushed.x, top);
	selection->setVisible(selected);
	selection->setSize(label->size());
	selection->setPosition(-pushed.x, top - label->size().height);

	float low = top - higher - lineHeight;
	mark->setSize({caretWidth, lineHeight * 0.9f});
	mark->setPosition(x - pushed.x, low + lineHeight * 0.05f);
	float from = between.size() > shownCaret - lines[line].begin ? 0 : widthOf(lines[line].begin, before.size());
	underline->setVisible(!composed.empty());
	underline->setSize({x - from, 2});
	underline->setPosition(from - pushed.x, low);
}

} // namespace engine
