#pragma once

#include "painting/PaintBox.h"
#include "painting/PictureRules.h"

namespace mirevale {

/// Draws pets and guardians out of emoji: things get a face, heads a body, and each form has a pose of its own and has
/// grown more: wings, horns, manes and whatever else its family is known for.
class CreaturePainter {
public:
	explicit CreaturePainter(PaintBox& paintBox)
	    : box(paintBox) {}

	static constexpr engine::Size figureSize{200, 200}, portraitSize{100, 100};

	/// The whole creature without a ground, for rare ones with the light that surrounds them; its feet stand 12 above
	/// the lower edge.
	engine::Image figure(const Config::PictureRule& rule, float pixelsPerUnit, bool withLight = true);
	/// Its portrait, which fills a cell inside the frame.
	engine::Image portrait(const Config::PictureRule& rule, float pixelsPerUnit);
	/// The same of somebody unknown: a dark shape in a mist that shows the colour of its element.
	engine::Image silhouette(const Config::PictureRule& rule, float pixelsPerUnit);

private:
	/// Something worn: its drawing or emoji, and how high that is for its width.
	struct Worn {
		Config::CreaturePart part;
		float proportion = 1;
	};
	/// What a creature consists of, worked out before anything is painted.
	struct Creature {
		Config::GrowthRule growth;
		Config::EmojiNature nature;
		Config::CreaturePose pose;
		std::vector<Worn> parts;
		/// What its emoji became, the legs that were added to it as a share of its height, and its head: the middle as
		/// a share of the whole creature from the lower left corner, the size as a share of the width. Things have
		/// their face elsewhere.
		engine::Image sign;
		float legs = 0, headSize = 0;
		engine::Vec2 head, face;

		/// The whole creature's size when its longer side measures this.
		engine::Size within(float size) const;
		/// Where a part lies when the creature stands at a place.
		engine::Rect placeOf(const Worn& worn, const engine::Rect& place) const;
	};
	Creature creature(const Config::PictureRule& rule, bool withLight);
	engine::Image body(const Creature& creature, engine::Size size, float pixelsPerUnit);
	/// Paints a creature with all that belongs to it; inside keeps to what is painted already.
	void paint(engine::Canvas& canvas, const Creature& creature, const engine::Rect& place, bool inside);

	/// The drawing of a part, at least this many pixels wide.
	const engine::Image& pieceOf(const Config::CreaturePart& part, float pixels);

	PaintBox& box;
};

} // namespace mirevale
