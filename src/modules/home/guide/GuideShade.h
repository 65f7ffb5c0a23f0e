#pragma once

#include "core/engine.h"
#include "engine/scene/Picture.h"
#include "engine/ui/Panel.h"

#include <array>

namespace mirevale::guide {

/// Darkens the whole screen, but for a round hole.
class GuideShade : public Node {
public:
	GuideShade();

	void close();
	/// Opens the hole around a place of the screen; at a scale of 1 its radius is 63.
	void openAt(Vec2 place, float scale);

private:
	/// What lies below, above, left and right of the square with the hole.
	std::array<Ref<Panel>, 4> sides;
	Ref<Picture> hole;
};

} // namespace mirevale::guide
