#pragma once

#include <algorithm>
#include <cstdint>

namespace engine {

/// A rectangle of pixels, y down.
struct PixelRect {
	int left = 0, top = 0, right = 0, bottom = 0;

	bool operator==(const PixelRect&) const = default;
	bool empty() const { return left >= right || top >= bottom; }
	int64_t area() const { return empty() ? 0 : int64_t{right - left} * (bottom - top); }
	bool contains(const PixelRect& o) const {
		return left <= o.left && top <= o.top && right >= o.right && bottom >= o.bottom;
	}
	/// What both cover; empty when they don't meet.
	PixelRect common(const PixelRect& o) const {
		return {std::max(left, o.left), std::max(top, o.top), std::min(right, o.right), std::min(bottom, o.bottom)};
	}
};

} // namespace engine
