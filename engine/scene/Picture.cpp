#include "engine/scene/Picture.h"

#include "engine/base/Singletons.h"
#include "engine/graphics/Pictures.h"
#include "engine/graphics/Renderer.h"

#include <array>
#include <cmath>

namespace engine {

Picture::Picture(std::string path)
    : source(std::move(path)) {
	setAnchor({0.5f, 0.5f});
	fitToPicture();
}

void Picture::setPath(std::string path) {
	if (path == source) return;
	source = std::move(path);
	texture = nullptr;
	// A picture that doesn't decide the size waits until it is seen.
	if (!sized) fitToPicture();
}

void Picture::load() {
	auto& pictures = the<Pictures>();
	if (texture && loadedVersion == pictures.version()) return;
	texture = pictures.get(source);
	loadedVersion = pictures.version();
}

void Picture::setSize(Size size) {
	sized = true;
	Node::setSize(size);
}

void Picture::fitToPicture() {
	sized = false;
	if (!source.empty()) load();
	Node::setSize(texture ? texture->size() : Size{});
}

void Picture::draw(Renderer& renderer, const DrawState& state) {
	if (source.empty()) return;
	load();
	Rect target{0, 0, size().width, size().height};
	if (!the<Pictures>().ready(texture, target, state.transform)) return;
	if (slices.any())
		drawSliced(renderer, texture, target, slices, state);
	else
		renderer.draw(texture, target, state);
}

namespace {

/// Where one side of a picture in nine parts is cut, and where the cuts lie in its target.
struct Cuts {
	std::array<float, 4> source, target;
};

/// Corners take whole pixels of both, so that the sides go on exactly where they end.
Cuts cut(float whole, float first, float last, float from, float length, float pixelsPerUnit) {
	first = std::round(first * pixelsPerUnit), last = std::round(last * pixelsPerUnit);
	const float perPixel = whole / std::max(1.f, std::round(whole * pixelsPerUnit));
	// Where the target has no room for the edges, they shrink.
	const float shown = std::min(1 / pixelsPerUnit, length / std::max(1.f, first + last));
	return {{0, first * perPixel, whole - last * perPixel, whole},
	        {from, from + first * shown, from + length - last * shown, from + length}};
}

} // namespace

void drawSliced(Renderer& renderer, const Ref<Texture>& texture, const Rect& target, const Insets& slices,
                const DrawState& state) {
	const float sharpness = renderer.pixelsPerUnit();
	const Size whole = texture->size();
	const Cuts across = cut(whole.width, slices.left, slices.right, target.x, target.width, sharpness);
	const Cuts upright = cut(whole.height, slices.bottom, slices.top, target.y, target.height, sharpness);
	Quad quads[9];
	size_t count = 0;
	for (size_t row = 0; row < 3; ++row) {
		for (size_t column = 0; column < 3; ++column) {
			auto part = [&](const std::array<float, 4>& x, const std::array<float, 4>& y) {
				return Rect{x[column], y[row], x[column + 1] - x[column], y[row + 1] - y[row]};
			};
			const Rect to = part(across.target, upright.target);
			Rect from = part(across.source, upright.source);
			// What has edges only is drawn out where they meet.
			if (from.width <= 0) from = {from.x - 0.5f, from.y, 1, from.height};
			if (from.height <= 0) from = {from.x, from.y - 0.5f, from.width, 1};
			if (to.width > 0 && to.height > 0) quads[count++] = {to, from, {}};
		}
	}
	renderer.draw(texture, {quads, count}, state);
}

} // namespace engine
