#pragma once

#include "engine/graphics/soft/SoftTexture.h"

#include <unordered_map>
#include <vector>

namespace engine {

class Piece;

/// Keeps pictures at the size at which they are drawn again and again, since finding colours between pixels takes
/// several times as long as copying them.
class StretchedCopies {
public:
	/// The pixels of an upright piece, row by row, or null while it isn't worth a copy. `drawn` is how many of them are
	/// about to be drawn.
	const uint32_t* find(const Piece& piece, int64_t drawn);
	/// Lets go now and then what is no longer drawn.
	void pictureDone();

private:
	struct Wanted {
		const SoftTexture* texture;
		Rect source;
		Vec2 scale;
		int width, height;
		bool operator==(const Wanted&) const = default;
	};
	struct Hash {
		size_t operator()(const Wanted& wanted) const;
	};
	struct Copy {
		/// Another one may have taken its place in memory.
		std::weak_ptr<const SoftTexture> texture;
		/// How many of its pixels have been drawn in all.
		int64_t drawn = 0;
		bool recent = true;
		std::vector<uint32_t> pixels;
	};

	void forget(Copy& copy);

	std::unordered_map<Wanted, Copy, Hash> copies;
	size_t kept = 0;
	int pictures = 0;
};

} // namespace engine
