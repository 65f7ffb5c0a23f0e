#include "engine/graphics/soft/Piece.h"

#include "engine/graphics/soft/PixelRows.h"

namespace engine {

namespace {

/// The whole pixel at or after a place, and at or before it; far away counts as off the picture.
int up(double value) { return static_cast<int>(std::ceil(std::clamp(value, -1e6, 1e6))); }
int down(double value) { return static_cast<int>(std::floor(std::clamp(value, -1e6, 1e6))); }

} // namespace

Piece::Piece(Ref<const SoftTexture> newTexture, const Rect& newSource, const Corners& corners, const PixelRect& clip,
             Color newColor, bool isAdditive)
    : texture(std::move(newTexture))
    , color(newColor)
    , additive(isAdditive)
    , source(newSource) {
	const Vec2 across = corners.right - corners.first, along = corners.below - corners.first;
	turned = across.y != 0 || along.x != 0;
	const Transform back = Transform{across.x / source.width, across.y / source.width, along.x / source.height,
	                                 along.y / source.height, corners.first.x,         corners.first.y}
	                           .inverse();
	perColumn = {back.a, back.b};
	perRow = {back.c, back.d};
	start = Vec2{source.x, source.y} + Vec2{back.x, back.y};

	const Vec2 last = corners.right + along;
	auto [left, right] = std::minmax({corners.first.x, corners.right.x, corners.below.x, last.x});
	auto [top, bottom] = std::minmax({corners.first.y, corners.right.y, corners.below.y, last.y});
	seen = PixelRect{down(left), down(top), up(right), up(bottom)}.common(clip);
	if (seen.empty()) return;
	if (!texture) {
		covers = !turned && !additive && color.a == 255;
		return;
	}
	covers = !turned && !additive && color.a == 255 && texture->opaque();
	// A difference of a pixel comes from the rounding of its corners.
	copied = !turned && std::abs(across.x - source.width) <= 1 && std::abs(along.y - source.height) <= 1;
	if (copied) {
		perColumn = {1, 0};
		perRow = {0, 1};
		start = {std::round(source.x) - corners.first.x, std::round(source.y) - corners.first.y};
	}
	if (turned || covers) return;
	// What is transparent in the texture needn't be drawn.
	const PixelRect& visible = texture->visible();
	auto toPicture = [&](int x, int y) {
		return Vec2{(static_cast<float>(x) - start.x) / perColumn.x, (static_cast<float>(y) - start.y) / perRow.y};
	};
	const Vec2 one = toPicture(visible.left, visible.top), other = toPicture(visible.right, visible.bottom);
	// Stretched, its edge reaches into the next pixels.
	const float room = copied ? 0 : 1 + std::max(std::abs(1 / perColumn.x), std::abs(1 / perRow.y));
	seen = seen.common({down(std::min(one.x, other.x) - room), down(std::min(one.y, other.y) - room),
	                    up(std::max(one.x, other.x) + room), up(std::max(one.y, other.y) + room)});
}

void Piece::narrow(int y, int& left, int& right) const {
	auto within = [&](double value, double step, double from, double to) {
		if (step == 0) {
			if (value < from || value >= to) right = left;
			return;
		}
		double begin = (from - value) / step, end = (to - value) / step;
		if (begin > end) std::swap(begin, end);
		left = std::max(left, up(begin));
		right = std::min(right, up(end));
	};
	const Vec2 first = toSource(0.5f, static_cast<float>(y) + 0.5f);
	within(first.x, perColumn.x, source.x, source.right());
	within(first.y, perColumn.y, source.y, source.top());
}

void Piece::draw(const PixelArea& picture, const PixelRect& area) const {
	const PixelRect part = seen.common(area);
	if (part.empty()) return;
	const pixels::Tint tint(color, additive);
	const uint32_t plain = uint32_t{color.a} << 24 | uint32_t{tint.factors[2]} << 16 | uint32_t{tint.factors[1]} << 8 |
	                       uint32_t{tint.factors[0]};
	std::vector<uint32_t> sampled;
	if (texture && !copied) sampled.resize(static_cast<size_t>(part.right - part.left));
	for (int y = part.top; y < part.bottom; ++y) {
		int left = part.left, right = part.right;
		if (turned) narrow(y, left, right);
		const int count = right - left;
		if (count <= 0) continue;
		uint32_t* below = picture.row(y) + left;
		if (!texture) {
			pixels::mix(below, plain, count, additive);
			continue;
		}
		const uint32_t* row = sampled.data();
		if (copied) {
			row = texture->row(y + static_cast<int>(start.y)) + left + static_cast<int>(start.x);
		} else {
			// Colours lie in the middle of their pixels, and those around the piece don't shine in.
			constexpr Vec2 middle{0.5f, 0.5f};
			auto fixed = [](Vec2 place) {
				return pixels::Place{static_cast<int32_t>(std::lround(place.x * 65536)),
				                     static_cast<int32_t>(std::lround(place.y * 65536))};
			};
			const Vec2 place = toSource(static_cast<float>(left) + 0.5f, static_cast<float>(y) + 0.5f) - middle;
			const Vec2 first{source.x, source.y},
			    last{std::max(source.x, source.right() - 1), std::max(source.y, source.top() - 1)};
			pixels::sample(sampled.data(), count, texture->row(0), texture->stride(), fixed(place), fixed(perColumn),
			               fixed(first), fixed(last));
		}
		if (covers && tint.plain)
			std::copy_n(row, count, below);
		else
			pixels::mix(below, row, count, tint);
	}
}

} // namespace engine
