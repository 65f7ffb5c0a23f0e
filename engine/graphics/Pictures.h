#pragma once

#include "engine/base/Ref.h"
#include "engine/graphics/Image.h"
#include "engine/graphics/Texture.h"

#include <functional>
#include <map>
#include <optional>
#include <string>
#include <string_view>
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
	/// The picture of a path in memory, made anew; nothing when there is only the placeholder.
	std::optional<Image> image(std::string_view path, float pixelsPerUnit) const;
	/// Asks this painter for pictures that have no file, before the ones put in earlier.
	void addPainter(Painter painter);
	/// Lets go of everything that nobody holds.
	void forgetUnused();
	/// Forgets all pictures, so that changed files are read again.
	void clear();
	/// Makes drawings anew when the output has got another number of pixels a unit since they were made.
	void matchSharpness();
	/// Rises with each clear(); who holds a texture for long asks for it again then.
	int version() const { return clears; }

private:
	struct Entry {
		Ref<Texture> texture;
		bool found;
		bool reported = false;
	};
	Entry& entry(std::string_view path);

	std::map<std::string, Entry, std::less<>> entries;
	/// Pixels of all entries.
	double weight = 0;
	Ref<Texture> placeholder;
	std::vector<Painter> painters;
	int clears = 0;
	/// The output's pixels a unit when the pictures were made.
	float sharpness = 0;
};

} // namespace engine
