#pragma once

#include "engine/base/Ref.h"
#include "engine/graphics/Image.h"
#include "engine/graphics/PictureMaker.h"
#include "engine/graphics/Texture.h"

#include <filesystem>
#include <functional>
#include <map>
#include <memory>
#include <optional>
#include <string>
#include <string_view>
#include <tuple>
#include <vector>

namespace engine {

/// Gives the texture of a picture by its path. Looked for in this order: the file under the search paths, the same
/// name as an SVG, the painters that the game has put in, a plain placeholder (reported once). So real art replaces a
/// painted picture by dropping in a file. Reached as the<Pictures>().
///
/// A picture that is named only tells its size; its pixels are made when it is first drawn. Programs that draw all the
/// time have them made beside the main thread: workBeside().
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
	/// Asks the painter that this function makes for pictures that have no file, before the ones put in earlier. Each
	/// thread that paints makes one for itself.
	void addPainter(std::function<std::unique_ptr<Painter>()> makePainter);

	/// From now on makes pictures beside the main thread: large files as soon as they are named, all others when they
	/// are first to be seen. The main loop then calls update() before each frame.
	void workBeside();
	bool worksBeside() const { return beside != nullptr; }
	/// Whether a texture can be drawn now in a rectangle of the drawer's space. A picture that can't is made beside the
	/// main thread from then on; meanwhile its place shows nothing.
	bool ready(const Ref<Texture>& texture, const Rect& target, const Transform& toScreen);
	/// Takes over what was made meanwhile, and lets go of what nobody has seen for long.
	void update();
	/// Whether the frame that was just drawn lacks so much that the last one should stay for a moment: so a screen
	/// shows only when it is complete.
	bool worthWaiting();
	/// Lets go of everything that nobody holds.
	void forgetUnused();
	/// Forgets all pictures, so that changed files are read again.
	void clear();
	/// Makes pictures anew when the output has got another number of pixels a unit since they were made; meanwhile the
	/// old ones are shown.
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
	/// Begins a picture beside the main thread.
	Ref<PictureMaker::Job> begin(const std::string& path, Size shown);
	/// Whether there are more pixels than should be kept.
	bool isHeavy() const;
	/// Lets go of the pixels that weren't seen lately, until the rest is light enough.
	void forgetUnseen();

	std::map<std::string, Entry, std::less<>> entries;
	/// Pixels of all entries.
	double weight = 0;
	Ref<Texture> placeholder;
	std::vector<std::unique_ptr<Painter>> painters;
	std::vector<std::function<std::unique_ptr<Painter>()>> makers;

	std::unique_ptr<PictureMaker> beside;
	/// What the threads beside know: the files' places and how many painters there are.
	std::tuple<std::filesystem::path, std::vector<std::string>, size_t> furnished;
	/// Seen, but not there yet.
	std::vector<std::weak_ptr<Named>> awaited;
	/// The part of the screen that the current frame lacks, in square units.
	float lacking = 0;
	/// When a frame was first held back; 0 while nothing is lacking.
	double waitingSince = 0;
	int frame = 0;
	int clears = 0;
	/// The output's pixels a unit when the pictures were made.
	float sharpness = 0;
};

} // namespace engine
