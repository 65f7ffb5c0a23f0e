#include "engine/ui/Panel.h"

#include "engine/graphics/Renderer.h"

namespace engine {

Panel::Panel(Size size, Color color)
    : ground(color) {
	setAnchor({0.5f, 0.5f});
	setSize(size);
}

void Panel::draw(Renderer& renderer, const DrawState& state) {
	if (ground.a > 0) renderer.fill({0, 0, size().width, size().height}, ground, state);
}

} // namespace engine
