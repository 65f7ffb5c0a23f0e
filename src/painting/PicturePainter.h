#pragma once

#include "engine/graphics/Pictures.h"
#include "painting/CreaturePainter.h"

#include <string_view>

namespace mirevale {

/// Draws the pictures that no artist has made, by the rules of config/pictures.json: creatures, items, skills, talents,
/// titles and many others. A picture that is still missing is a line there.
class PicturePainter : public engine::Pictures::Painter {
public:
	/// Lets the<Pictures>() ask a painter for all pictures that have no file.
	static void install();

	/// The size that a path's picture has by its rule; nothing when no rule knows it.
	std::optional<engine::Size> size(std::string_view path) override;
	std::optional<engine::Image> paint(std::string_view path, float pixelsPerUnit) override;

private:
	/// An emoji or a drawing, on a ground if there is one, with the small one at its lower right and a caption.
	engine::Image sign(const Config::PictureRule& rule, float pixelsPerUnit);
	/// A title that players wear, on its plate.
	engine::Image title(const Config::PictureRule& rule, float pixelsPerUnit);
	static engine::Image words(const Config::PictureRule& rule, float pixelsPerUnit);

	PaintBox box;
	CreaturePainter creatures{box};
};

} // namespace mirevale
