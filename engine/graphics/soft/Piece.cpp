#include "engine/graphics/soft/Piece.h"

#include "engine/graphics/soft/StretchedCopies.h"

namespace engine {

namespace {

/// The whole pixel at or after a place, and at or before it; far away counts as off the picture.
int up(double value) { return static_cast<int>(std::ceil(std::clamp(value, -1e6, 1e6))); }
int down(double value) { return static_cast<int>(std::floor(std::clamp(value, -1e6, 1e6))); }

/// As pixels::Place wants it. Nothing that is drawn lies further away.
int32_t fixed(float value) { return static_cast<int32_t>(std::clamp(value, -16000.f, 16000.f) * 65536); }

/// Whether a side is drawn pixel by pixel. A difference of a pixel comes from the rounding of its corners; a few more
/// are left out at the end of a large picture, which is drawn as sharp as the other side of the window needs it.
bool fits(float own, float shown) { return shown - own <= 1 && own - shown <= 1 + own / 400; }

/// Where a side that is drawn pixel by pixel begins in its texture. At the texture's end it ends with it, so that no
/// edge is cut off.
float firstPixel(float from, float to, float shown, int whole) {
	const bool ends = from > 0.5f && to > static_cast<float>(whole) - 0.5f;
	return ends ? static_cast<float>(whole) - shown : std::round(from);
}

} // namespace

Piece::Piece(Ref<const SoftTexture> newTexture, const Rect& newSource, const Corners& corners, const PixelRect& clip,
             Color newColor, bool isAdditive)
    : texture(std::move(newTexture))
    , color(newColor)
    , additive(isAdditive)
    , source(newSource) {
	const Vec2 across = corners.right - corners.first, along = corners.below - corners.first;
	turned = across.y != 0 || along.x != 0;
	const Vec2 last = corners.right + along;
	auto [left, right] = std::minmax({corners.first.x, corners.right.x, corners.below.x, last.x});
	auto [top, bottom] = std::minmax({corners.first.y, corners.right.y, corners.below.y, last.y});
	whole = {down(left), down(top), up(right), up(bottom)};
	seen = whole.common(clip);
	if (seen.empty()) return;
	if (turned) {
		const Vec2 corner = corners.first - Vec2{static_cast<float>(whole.left), static_cast<float>(whole.top)};
		const Transform back = Transform{across.x / source.width,
		                                 across.y / source.width,
		                                 along.x / source.height,
		                                 along.y / source.height,
		                                 corner.x,
		                                 corner.y}
		                           .inverse();
		perColumn = {back.a, back.b};
		perRow = {back.c, back.d};
		start = Vec2{source.x, source.y} + Vec2{back.x, back.y};
	} else {
		perColumn = {source.width / across.x, 0};
		perRow = {0, source.height / along.y};
		start = {across.x > 0 ? source.x : source.right(), along.y > 0 ? source.y : source.top()};
	}
	covers = !turned && !additive && color.a == 255 && (!texture || texture->opaque());
	if (!texture) return;
	// Each way by itself, so that the sides of a picture in nine parts go on where its corners end.
	const bool wide = !turned && fits(source.width, across.x), high = !turned && fits(source.height, along.y);
	if (wide) {
		perColumn.x = 1;
		start.x = firstPixel(source.x, source.right(), across.x, texture->width());
	}
	if (high) {
		perRow.y = 1;
		start.y = firstPixel(source.y, source.top(), along.y, texture->height());
	}
	copied = wide && high;
	if (turned || covers) return;
	// What is transparent in the texture needn't be drawn.
	const PixelRect& visible = texture->visible();
	auto toPicture = [&](int x, int y) {
		return Vec2{static_cast<float>(whole.left) + (static_cast<float>(x) - start.x) / perColumn.x,
		            static_cast<float>(whole.top) + (static_cast<float>(y) - start.y) / perRow.y};
	};
	const Vec2 one = toPicture(visible.left, visible.top), other = toPicture(visible.right, visible.bottom);
	// Its edge is repeated when a pixel is missing; stretched, it reaches into the next ones.
	const float room = copied ? 1 : 1 + std::max(std::abs(1 / perColumn.x), std::abs(1 / perRow.y));
	seen = seen.common({down(std::min(one.x, other.x) - room), down(std::min(one.y, other.y) - room),
	                    up(std::max(one.x, other.x) + room), up(std::max(one.y, other.y) + room)});
}

void Piece::narrow(int y, int& left, int& right) const {
	auto within = [&](double value, double step, double from, double to) {
		if (step == 0) {
			if (value < from || value >= to) right = left;
			return;
		}
		double begin = whole.left + (from - value) / step, end = whole.left + (to - value) / step;
		if (begin > end) std::swap(begin, end);
		left = std::max(left, up(begin));
		right = std::min(right, up(end));
	};
	const Vec2 first = toSource(0.5f, static_cast<float>(y - whole.top) + 0.5f);
	within(first.x, perColumn.x, source.x, source.right());
	within(first.y, perColumn.y, source.y, source.top());
}

pixels::Samples Piece::samples() const {
	auto place = [](Vec2 point) { return pixels::Place{fixed(point.x), fixed(point.y)}; };
	// Colours lie in the middle of their pixels, and those around the piece don't shine in.
	const Vec2 last{std::max(source.x, source.right() - 1), std::max(source.y, source.top() - 1)};
	return {texture->row(0),  texture->stride(), place(toSource(0.5f, 0.5f) - Vec2{0.5f, 0.5f}),
	        place(perColumn), place(perRow),     place({source.x, source.y}),
	        place(last)};
}

void Piece::draw(const PixelArea& picture, const PixelRect& area, StretchedCopies& copies) const {
	const PixelRect part = seen.common(area);
	if (part.empty()) return;
	const pixels::Tint tint(color, additive);
	const uint32_t plain = uint32_t{color.a} << 24 | uint32_t{tint.factors[2]} << 16 | uint32_t{tint.factors[1]} << 8 |
	                       uint32_t{tint.factors[0]};
	// The rows that are laid over the picture as they are, if there are such, by the piece's upper left corner.
	const uint32_t* rows = nullptr;
	ptrdiff_t stride = 0;
	std::optional<pixels::Samples> samplesOf;
	std::vector<uint32_t> sampled;
	if (copied) {
		rows = texture->row(static_cast<int>(start.y)) + static_cast<int>(start.x);
		stride = texture->stride();
	} else if (texture) {
		// Small ones are sampled sooner than looked up.
		if (!turned && whole.area() > 500) rows = copies.find(*this, part.area());
		stride = whole.right - whole.left;
		if (!rows) {
			samplesOf = samples();
			sampled.resize(static_cast<size_t>(part.right - part.left));
		}
	}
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
		if (rows)
			row = rows + (y - whole.top) * stride + left - whole.left;
		else
			pixels::sample(sampled.data(), count, *samplesOf, left - whole.left, y - whole.top);
		if (covers && tint.plain)
			std::copy_n(row, count, below);
		else
			pixels::mix(below, row, count, tint);
	}
}

} // namespace engine
