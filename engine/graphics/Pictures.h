#pragma once

#include "engine/base/Ref.h"
#include "engine/graphics/Image.h"
#include "engine/graphics/Texture.h"

#include <functional>
#include <optional>
#include <string>
#include <string_view>
#include <unordered_map>
#include <vector>

namespace engine {

/// Gives the texture of a picture by its path. Looked for in this order: the file under the search paths, the same
/// name as an SVG, the painters that the game has put in, a plain placeholder (reported once). So real art replaces a
/// painted picture by dropping in a file. Reached as the<Pictures>().
class Pictures {
public:
	/// Draws the picture of a path at a number of pixels a design unit, or returns nothing when it isn't its matter.
	using Painter = std::function<std::optional<Image>(std::string_view path, float pixelsPerUnit)>;

	/// The texture of a path; never nothing. It stays loaded while anybody holds it, and for a while after.
	Ref<Texture> get(std::string_view path);
	/// Whether a path has a picture other than the placeholder.
	bool has(std::string_view path);
	/// Asks this painter for pictures that have no file, before the ones put in earlier.
	void addPainter(Painter painter);
	/// Lets go of everything that nobody holds.
	void forgetUnused();
	/// Forgets all pictures, so that changed files are read again.
	void clear();

private:
	struct Entry;
	std::unordered_map<std::string, std::shared_ptr<Entry>> entries;
	std::vector<Painter> painters;
};

} // namespace engine
