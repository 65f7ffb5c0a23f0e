#pragma once

#include "engine/base/Geometry.h"
#include "engine/base/Ref.h"

#include <map>
#include <string>
#include <string_view>

namespace engine {

/// The named frames of one large picture. "effect/glow.json" tells of the picture "effect/glow.png" (or .svg) how large
/// its frames are and how they are called, row by row from the upper left corner:
///     {"size": [120, 90], "frames": [{"prefix": "glow_", "first": 1, "last": 12}]}
/// names glow_01.png to glow_12.png. With "detail": 2 the picture is drawn twice as large as that, for effects that are
/// shown enlarged.
struct FrameSheet {
	/// The path of the picture that holds all frames.
	std::string picture;
	Size frameSize;
	/// Where each frame lies, from the picture's lower left corner.
	std::map<std::string, Rect, std::less<>> frames;

	/// Reads a sheet by its name without ending ("effect/glow"); one that can't be read is reported and has no frames.
	static FrameSheet read(std::string_view name);
};

/// Keeps the sheets that were read. Reached as the<FrameSheets>().
class FrameSheets {
public:
	Ref<const FrameSheet> get(const std::string& name);

private:
	std::map<std::string, Ref<const FrameSheet>> sheets;
};

} // namespace engine
