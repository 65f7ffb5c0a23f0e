#include "engine/scene/Picture.h"

#include "engine/base/Singletons.h"
#include "engine/graphics/Pictures.h"
#include "engine/graphics/Renderer.h"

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

void drawSliced(Renderer& renderer, const Ref<Texture>& texture, const Rect& target, const Insets& slices,
                const DrawState& state) {
	Size whole = texture->size();
	// Where the target has no room for the edges, they shrink.
	float across = std::min(1.f, target.width / std::max(1.f, slices.left + slices.right));
	float upright = std::min(1.f, target.height / std::max(1.f, slices.top + slices.bottom));
	float sourceX[] = {0, slices.left, whole.width - slices.right, whole.width};
	float sourceY[] = {0, slices.bottom, whole.height - slices.top, whole.height};
	float targetX[] = {target.x, target.x + slices.left * across, target.right() - slices.right * across,
	                   target.right()};
	float targetY[] = {target.y, target.y + slices.bottom * upright, target.top() - slices.top * upright, target.top()};
	Quad quads[9];
	size_t count = 0;
	for (int row = 0; row < 3; ++row) {
		for (int column = 0; column < 3; ++column) {
			Rect to{targetX[column], targetY[row], targetX[column + 1] - targetX[column],
			        targetY[row + 1] - targetY[row]};
			Rect from{sourceX[column], sourceY[row], sourceX[column + 1] - sourceX[column],
			          sourceY[row + 1] - sourceY[row]};
			// What has edges only is drawn out where they meet.
			if (from.width <= 0) from = {from.x - 0.5f, from.y, 1, from.height};
			if (from.height <= 0) from = {from.x, from.y - 0.5f, from.width, 1};
			if (to.width > 0 && to.height > 0) quads[count++] = {to, from, {}};
		}
	}
	renderer.draw(texture, {quads, count}, state);
}

} // namespace engine
