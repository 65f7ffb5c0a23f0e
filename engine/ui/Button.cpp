/*
 * Draws one of three pictures depending on brightness and touch, and keeps all three at the
 * button's size. The title is a child node that is made when first asked for and keeps its offset
 * from the middle when the size changes.
 */
#include "engine/ui/Button.h"

#include "engine/graphics/Renderer.h"

namespace engine {

Button::Button(std::string path, std::string text) {
	setAnchor({0.5f, 0.5f});
	setTouchable(true);
	setPicture(std::move(path));
	if (!text.empty()) setTitle(std::move(text));
}

void Button::setPicture(std::string path) {
	// An earlier size may still be set on the picture, so it goes back to its natural size before
	// that is read. setSize marks the button as sized, which is undone below so that the next
	// picture can change the size again.
	if (!sized) normal.fitToPicture();
	normal.setPath(std::move(path));
	if (sized) return;
	setSize(normal.size());
	sized = false;
}

void Button::setSlices(Insets insets) {
	for (Picture* look : {&normal, &pressed, &dim}) look->setSlices(insets);
}

void Button::setSize(Size newSize) {
	// A title at x 60 in a width of 100 moves to 90 in a width of 160: it stays 10 right of the
	// middle.
	Vec2 half{size().width / 2, size().height / 2}, newHalf{newSize.width / 2, newSize.height / 2};
	if (caption) caption->setPosition(caption->position() + newHalf - half);
	Node::setSize(newSize);
	for (Picture* look : {&normal, &pressed, &dim}) look->setSize(newSize);
	sized = true;
	fitTitle();
}

void Button::setFit(bool fit) {
	fits = fit;
	title().setFit(fit);
	fitTitle();
}

void Button::fitTitle() {
	constexpr float margin = 12;
	if (fits) title().setBox({std::max(size().width - 2 * margin, 0.f), 0});
}

Label& Button::title() {
	if (!caption) {
		caption = make<Label>();
		caption->setPosition(size().width / 2, size().height / 2);
	}
	// The title is added again if it was taken out of the button, with its text and looks kept.
	if (caption->parent() != this) add(caption);
	return *caption;
}

void Button::draw(Renderer& renderer, const DrawState& state) {
	if (shines) {
		DrawState tinted = state;
		tinted.color = state.color.times(ownPictureTint);
		(down && !pressed.path().empty() ? pressed : normal).draw(renderer, tinted);
	} else if (!dim.path().empty()) {
		dim.draw(renderer, state);
	} else {
		DrawState faded = state;
		faded.grey = true;
		normal.draw(renderer, faded);
	}
}

void Button::touched(TouchPhase phase, Touch& touch) {
	// Sliding off the button shows it at rest, sliding back shows it pressed, and an ended or
	// cancelled touch releases it.
	down = phase == TouchPhase::Began || (phase == TouchPhase::Moved && covers(touch.position));
	Node::touched(phase, touch);
}

} // namespace engine
