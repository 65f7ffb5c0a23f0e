#pragma once

#include "engine/base/Ref.h"
#include "engine/graphics/Image.h"
#include "engine/graphics/Texture.h"

#include <map>
#include <memory>
#include <optional>
#include <string>
#include <string_view>
#include <vector>

namespace engine {

class PictureDecoder;

/// Gives the texture of a picture by its path. Looked for in this order: the file under the search paths, the same
/// name as an SVG, the painters that the game has put in, a plain placeholder (reported once). So real art replaces a
/// painted picture by dropping in a file. Reached as the<Pictures>().
///
/// A picture that is named only tells its size; its pixels are made when it is first drawn.
class Pictures {
public:
	/// Draws pictures that have no file.
	class Painter {
	public:
		virtual ~Painter() = default;
		/// The size that the picture of a path is shown at, in design units; nothing when it isn't this painter's
		/// matter.
		virtual std::optional<Size> size(std::string_view path) = 0;
		/// Draws it at a number of pixels a unit; nothing when it isn't this painter's matter.
		virtual std::optional<Image> paint(std::string_view path, float pixelsPerUnit) = 0;
	};

	Pictures();
	~Pictures();

	/// The texture of a path; never nothing. It stays loaded while anybody holds it, and for a while after.
	Ref<Texture> get(std::string_view path);
	/// Whether a path has a picture other than the placeholder.
	bool has(std::string_view path);
	/// The picture of a path in memory, made anew; nothing when there is only the placeholder.
	std::optional<Image> image(std::string_view path, float pixelsPerUnit) const;
	/// Asks this painter for pictures that have no file, before the ones put in earlier.
	void addPainter(std::unique_ptr<Painter> painter);
	/// From now on decodes large files beside the main thread as soon as they are named, so that they are ready when
	/// they are drawn. For programs that draw all the time.
	void decodeAhead();
	/// Lets go of everything that nobody holds.
	void forgetUnused();
	/// Forgets all pictures, so that changed files are read again.
	void clear();
	/// Makes drawings anew when the output has got another number of pixels a unit since they were made.
	void matchSharpness();
	/// Rises with each clear(); who holds a texture for long asks for it again then.
	int version() const { return clears; }

private:
	/// A picture that gets its pixels when it is first drawn.
	class Named;
	struct Entry {
		/// Nothing for a missing picture.
		Ref<Named> picture;
		bool reported = false;
	};
	Entry& entry(std::string_view path);
	Ref<Named> name(const std::string& path);

	std::map<std::string, Entry, std::less<>> entries;
	/// Pixels of all entries.
	double weight = 0;
	Ref<Texture> placeholder;
	std::vector<std::unique_ptr<Painter>> painters;
	std::unique_ptr<PictureDecoder> decoder;
	int clears = 0;
	/// The output's pixels a unit when the pictures were made.
	float sharpness = 0;
};

} // namespace engine
