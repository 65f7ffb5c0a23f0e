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

	/// The whole creature on 200 × 200 without a ground; its feet stand 12 above the lower edge.
	engine::Image figure(const Config::PictureRule& rule, float pixelsPerUnit);
	/// Its portrait, which fills a cell of 100 × 100 inside the frame.
	engine::Image portrait(const Config::PictureRule& rule, float pixelsPerUnit);

private:
	struct Body {
		engine::Image image;
		/// Where a crown stands, from the lower left corner, as shares of the size.
		engine::Vec2 crown;
	};
	Body body(const Config::PictureRule& rule, float size, float pixelsPerUnit);
	/// Paints a creature whose feet stand at a point.
	void paint(engine::Canvas& canvas, const Config::PictureRule& rule, const Config::GrowthRule& growth,
	           engine::Vec2 feet, float size, float pixelsPerUnit);

	PaintBox& box;
};

} // namespace mirevale
