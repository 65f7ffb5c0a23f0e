#pragma once

#include <algorithm>
#include <cmath>

namespace engine {

/// A point or a distance; y points up.
struct Vec2 {
	float x = 0, y = 0;

	bool operator==(const Vec2&) const = default;
	constexpr Vec2 operator+(Vec2 o) const { return {x + o.x, y + o.y}; }
	constexpr Vec2 operator-(Vec2 o) const { return {x - o.x, y - o.y}; }
	constexpr Vec2 operator*(float f) const { return {x * f, y * f}; }
	float length() const { return std::hypot(x, y); }
};

struct Size {
	float width = 0, height = 0;

	bool operator==(const Size&) const = default;
	constexpr Size operator*(float f) const { return {width * f, height * f}; }
};

/// The screen that everything is laid out on; it is stretched to whatever the window measures.
inline constexpr Size designSize{640, 1136};

/// A rectangle by its lower left corner and its size.
struct Rect {
	float x = 0, y = 0, width = 0, height = 0;

	bool operator==(const Rect&) const = default;
	constexpr float right() const { return x + width; }
	constexpr float top() const { return y + height; }
	constexpr bool contains(Vec2 p) const { return p.x >= x && p.x <= right() && p.y >= y && p.y <= top(); }
	constexpr bool meets(const Rect& o) const { return x < o.right() && o.x < right() && y < o.top() && o.y < top(); }
	/// What both rectangles cover; empty when they don't meet.
	constexpr Rect common(const Rect& o) const {
		float left = std::max(x, o.x), low = std::max(y, o.y);
		return {left, low, std::max(0.f, std::min(right(), o.right()) - left),
		        std::max(0.f, std::min(top(), o.top()) - low)};
	}
};

/// Widths of the four edges of a picture that keep their size when it is stretched.
struct Insets {
	float left = 0, top = 0, right = 0, bottom = 0;

	bool operator==(const Insets&) const = default;
	constexpr bool any() const { return left > 0 || top > 0 || right > 0 || bottom > 0; }
};

/// Moves, turns and scales points: from a node's own space to its parent's or the screen's.
struct Transform {
	float a = 1, b = 0, c = 0, d = 1, x = 0, y = 0;

	constexpr Vec2 apply(Vec2 p) const { return {a * p.x + c * p.y + x, b * p.x + d * p.y + y}; }
	/// First the other one, then this one.
	constexpr Transform after(const Transform& o) const {
		return {a * o.a + c * o.b, b * o.a + d * o.b,     a * o.c + c * o.d,
		        b * o.c + d * o.d, a * o.x + c * o.y + x, b * o.x + d * o.y + y};
	}
	constexpr float determinant() const { return a * d - b * c; }
	/// The way back; of a transform that flattens everything, one that leads far away from any rectangle.
	constexpr Transform inverse() const {
		float det = determinant();
		if (det == 0) return {0, 0, 0, 0, -1e9f, -1e9f};
		return {d / det, -b / det, -c / det, a / det, (c * y - d * x) / det, (b * x - a * y) / det};
	}
	/// The smallest upright rectangle around the transformed one.
	Rect bounds(const Rect& r) const {
		Vec2 p[] = {apply({r.x, r.y}), apply({r.right(), r.y}), apply({r.x, r.top()}), apply({r.right(), r.top()})};
		auto [left, right] = std::minmax({p[0].x, p[1].x, p[2].x, p[3].x});
		auto [low, high] = std::minmax({p[0].y, p[1].y, p[2].y, p[3].y});
		return {left, low, right - left, high - low};
	}
};

} // namespace engine
