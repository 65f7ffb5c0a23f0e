#pragma once

#include "engine/base/Singletons.h"
#include "engine/graphics/Renderer.h"
#include "engine/scene/Stage.h"

/// The picture of the stage as it is now, on black.
inline engine::Image shot() {
	auto& renderer = engine::the<engine::Renderer>();
	renderer.begin({0, 0, 0});
	engine::the<engine::Stage>().draw(renderer);
	renderer.end();
	return renderer.capture();
}
