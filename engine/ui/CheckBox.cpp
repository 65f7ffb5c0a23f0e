/*
 * Draws a box and, while ticked, a mark over it, both centred in the touchable area. A touch that
 * ends flips the state and tells the listener, whereas setChecked changes it silently.
 */
#include "engine/ui/CheckBox.h"

#include "engine/graphics/Renderer.h"
#include "engine/ui/Notify.h"

namespace engine {

CheckBox::CheckBox(std::string boxPath, std::string markPath) {
	setAnchor({0.5f, 0.5f});
	setTouchable(true);
	setPicture(std::move(boxPath));
	setMark(std::move(markPath));
}

void CheckBox::setPicture(std::string path) {
	box.setPath(std::move(path));
	if (!sized) Node::setSize(box.size());
}

void CheckBox::setSize(Size newSize) {
	Node::setSize(newSize);
	sized = true;
}

void CheckBox::draw(Renderer& renderer, const DrawState& state) {
	for (Picture* picture : {&box, &mark}) {
		if (picture == &mark && !ticked) continue;
		DrawState middle = state;
		// A picture 40 wide in an area 80 wide starts at 20; a picture larger than the area sticks
		// out evenly on both sides.
		Vec2 corner{(size().width - picture->size().width) / 2, (size().height - picture->size().height) / 2};
		middle.transform = state.transform.after({1, 0, 0, 1, corner.x, corner.y});
		picture->draw(renderer, middle);
	}
}

void CheckBox::touched(TouchPhase phase, Touch& touch) {
	if (phase == TouchPhase::Ended) {
		// The state flips before the listener is told, so a listener that calls setChecked has the
		// last word.
		ticked = !ticked;
		notify(listener, ticked);
	}
	Node::touched(phase, touch);
}

} // namespace engine
