#pragma once

#include "common/PaintBox.h"
#include "config/PictureRules.h"

namespace mirevale {

/// Draws pets and guardians out of emoji: things get a face, heads a body, and each form grows wings and at last a
/// crown.
class CreaturePainter {
public:
	explicit CreaturePainter(PaintBox& paintBox)
	    : box(paintBox) {}

	static constexpr engine::Size figureSize{200, 200}, portraitSize{100, 100};

	/// The whole creature without a ground; its feet stand 12 above the lower edge.
	engine::Image figure(const Config::PictureRule& rule, float pixelsPerUnit);
	/// Its portrait, which fills a cell inside the frame.
	engine::Image portrait(const Config::PictureRule& rule, float pixelsPerUnit);
	/// The same of somebody unknown: a dark shape in a mist that shows the colour of its element.
	engine::Image silhouette(const Config::PictureRule& rule, float pixelsPerUnit);

private:
	struct Body {
		engine::Image image;
		/// Where a crown stands, from the lower left corner, as shares of the size.
		engine::Vec2 crown;
	};
	Body body(const Config::PictureRule& rule, float size, float pixelsPerUnit);
	/// Paints a creature with its edge, shadow and crown.
	void paint(engine::Canvas& canvas, const Body& creature, const engine::Rect& place,
	           const Config::GrowthRule& growth);

	PaintBox& box;
};

} // namespace mirevale
