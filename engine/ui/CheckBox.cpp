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
	box.setSize(newSize);
	sized = true;
}

void CheckBox::draw(Renderer& renderer, const DrawState& state) {
	box.draw(renderer, state);
	if (!ticked) return;
	DrawState middle = state;
	Vec2 corner{(size().width - mark.size().width) / 2, (size().height - mark.size().height) / 2};
	middle.transform = state.transform.after({1, 0, 0, 1, corner.x, corner.y});
	mark.draw(renderer, middle);
}

void CheckBox::touched(TouchPhase phase, Touch& touch) {
	if (phase == TouchPhase::Ended) {
		ticked = !ticked;
		notify(listener, ticked);
	}
	Node::touched(phase, touch);
}

} // namespace engine
