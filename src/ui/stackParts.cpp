#include "ui/stackParts.h"

namespace mirevale {

void stackParts(Node& frame, const std::vector<Ref<Node>>& parts, StackSpace space) {
	float height = space.top + space.bottom - space.gap;
	for (const auto& part : parts)
		if (part->visible()) height += part->frame().height + space.gap;
	float higher = height - frame.size().height;
	for (const auto& child : frame.children()) child->setPosition(child->position() + Vec2{0, higher});
	frame.setSize({frame.size().width, height});
	float upper = height - space.top;
	for (const auto& part : parts) {
		if (!part->visible()) continue;
		Rect place = part->frame();
		part->setPosition(part->position() +
		                  Vec2{(frame.size().width - place.width) / 2 - place.x, upper - place.height - place.y});
		upper -= place.height + space.gap;
	}
}

} // namespace mirevale
