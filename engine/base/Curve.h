#pragma once

#include "engine/base/Geometry.h"

namespace engine {

/// A point of the cubic Bézier curve between two ends, its way along the curve from 0 to 1.
constexpr Vec2 bezier(float t, Vec2 start, Vec2 control1, Vec2 control2, Vec2 end) {
	float u = 1 - t;
	return start * (u * u * u) + control1 * (3 * u * u * t) + control2 * (3 * u * t * t) + end * (t * t * t);
}

} // namespace engine
