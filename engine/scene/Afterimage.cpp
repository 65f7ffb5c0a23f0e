/*
 * Draws a hidden node through the stage while that node exists and stays hidden.
 */
#include "engine/scene/Afterimage.h"

#include "engine/base/Singletons.h"
#include "engine/graphics/Renderer.h"
#include "engine/scene/Stage.h"

namespace engine {

Afterimage::Afterimage(const Ref<Node>& hidden)
    : original(hidden) {
	setPosition(hidden->position());
}

void Afterimage::draw(Renderer& renderer, const DrawState& state) {
	auto node = original.lock();
	if (!node || node->visible()) return;
	// Takes the afterimage's position out again, so that the node's own position counts from the
	// parent.
	Transform around = state.transform.after({1, 0, 0, 1, -position().x, -position().y});
	the<Stage>().drawHidden(renderer, *node, around, state.color);
}

} // namespace engine
