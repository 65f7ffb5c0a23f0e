/*
 * Draws the left share of a picture as set by the last percentage. The size follows the picture
 * until setSize fixes it.
 */
#include "engine/ui/LoadingBar.h"

#include "engine/base/Singletons.h"
#include "engine/graphics/Pictures.h"
#include "engine/graphics/Renderer.h"
#include "engine/scene/Picture.h"

namespace engine {

LoadingBar::LoadingBar(std::string path) {
	setAnchor({0.5f, 0.5f});
	setPicture(std::move(path));
}

void LoadingBar::setPicture(std::string path) {
	picture = std::move(path);
	// Calls the base directly, since the bar's own setSize would mark it as sized and later
	// pictures would no longer change it.
	if (!sized && !picture.empty()) Node::setSize(the<Pictures>().get(picture)->size());
}

void LoadingBar::setSize(Size newSize) {
	Node::setSize(newSize);
	sized = true;
}

// Clamping alone would let "not a number" through, as it compares false with both bounds.
void LoadingBar::setPercent(double percent) {
	// Shares of nothing come as "not a number".
	filled = std::isnan(percent) ? 0 : std::clamp(percent, 0.0, 100.0);
}

void LoadingBar::draw(Renderer& renderer, const DrawState& state) {
	if (picture.empty() || filled <= 0) return;
	Ref<Texture> texture = the<Pictures>().get(picture);
	auto share = static_cast<float>(filled / 100);
	Rect target{0, 0, size().width * share, size().height};
	if (!the<Pictures>().ready(texture, target, state.transform)) return;
	if (slices.any()) {
		// Both edges must fit: with edges of 10 each, a bar 200 wide stays 20 wide even at 5
		// percent.
		target.width = std::max(target.width, slices.left + slices.right);
		drawSliced(renderer, texture, target, slices, state);
	} else {
		// The source is cut by the same share as the target, so the picture is uncovered rather
		// than squeezed.
		Quad quad{target, {0, 0, texture->size().width * share, texture->size().height}, {}};
		renderer.draw(texture, {&quad, 1}, state);
	}
}

} // namespace engine
