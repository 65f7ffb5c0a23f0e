#include "engine/ui/ScrollList.h"

namespace engine {

ScrollList::ScrollList(Size viewSize, Direction direction, float gap)
    : ScrollView(viewSize, direction)
    , space(gap) {}

void ScrollList::setGap(float gap) {
	space = gap;
	arrange();
}

void ScrollList::setSize(Size newSize) {
	ScrollView::setSize(newSize);
	arrange();
}

void ScrollList::childAdded(Node& child) {
	order.push_back(&child);
	arrange();
}

void ScrollList::childRemoved(Node& child) {
	std::erase(order, &child);
	arrange();
}

float ScrollList::lengthOf(const Node& row) const {
	return direction() == Direction::Horizontal ? std::abs(row.frame().width) : std::abs(row.frame().height);
}

void ScrollList::arrange() {
	bool across = direction() == Direction::Horizontal;
	float total = -space;
	for (const Node* row : order)
		if (row->visible()) total += lengthOf(*row) + space;
	total = std::max(total, 0.f);
	setInnerSize(across ? Size{total, 0} : Size{0, total});

	Size area = innerSize();
	float done = 0;
	for (Node* row : order) {
		if (!row->visible()) continue;
		float length = lengthOf(*row);
		Vec2 middle =
		    across ? Vec2{done + length / 2, area.height / 2} : Vec2{area.width / 2, area.height - done - length / 2};
		done += length + space;
		// The row's middle goes there, wherever its anchor is.
		Rect frame = row->frame();
		Vec2 now{frame.x + frame.width / 2, frame.y + frame.height / 2};
		row->setPosition(row->position() + middle - now);
	}
}

} // namespace engine
