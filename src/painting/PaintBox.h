#pragma once

#include "engine/graphics/Canvas.h"

#include <map>
#include <optional>
#include <string>

namespace mirevale {

/// What all painted pictures have in common: drawings that lie ready in memory, emoji, and the edge and shadow that
/// make a figure of the game out of a sign.
class PaintBox {
public:
	/// The dark line around all figures, and the light one around that.
	static constexpr engine::Color ink{26, 35, 64}, lightEdge{190, 232, 255, 230};

	/// A drawing of res/icon/figure, this many pixels wide.
	const engine::Image& part(const std::string& name, int width);
	/// An emoji or the drawing of a path to be kept for later, a drawing at least this many pixels wide if that isn't
	/// very large.
	const engine::Image& piece(const std::string& emojiOrPath, int width, std::optional<engine::Color> tint = {});
	/// An emoji or the drawing of a path, in shades of a tint if there is one; empty when there is none.
	/// Drawings of res/icon/gear keep their strong colours.
	engine::Image sign(const std::string& emojiOrPath, std::optional<engine::Color> tint = {});
	/// Paints a piece with the edge that all figures have, this wide, and its shadow.
	static void place(engine::Canvas& canvas, const engine::Image& piece, const engine::Rect& target, float edge);
	/// A rectangle of an image's proportions around a point.
	static engine::Rect around(engine::Vec2 middle, float size, const engine::Image& piece);
	/// Forgets what lies ready when it has become too much. Between two pictures only.
	void tidy();
	/// Light from above and a blue shadow below, over all that is painted already.
	void shade(engine::Canvas& canvas);

private:
	const engine::Image& drawing(const std::string& path, int width);

	std::map<std::pair<std::string, int>, engine::Image> drawings;
};

} // namespace mirevale
