#pragma once

#include "engine/graphics/Image.h"
#include "painting/PictureRules.h"

namespace mirevale {

/// A drawn creature and where its head is, in pixels from the upper left corner.
struct Shaped {
	engine::Image image;
	engine::Vec2 head;
	float headSize = 0;
};

/// The same creature in another pose: a baby with a large head, a grown one with a mighty body, somebody who leans
/// forward. The result is as large as what is painted of it.
Shaped reshape(const Shaped& creature, const Config::CreaturePose& pose);

} // namespace mirevale
