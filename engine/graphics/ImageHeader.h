#pragma once

#include "engine/base/Geometry.h"

#include <optional>
#include <string_view>

namespace engine {

/// What a picture file tells of itself before its pixels are read.
struct ImageHeader {
	enum class Kind { Png, Jpeg, Svg };

	Kind kind;
	/// The size that it is shown at, in design units.
	Size size;

	/// Reads the start of a file's content. Nothing when it is none of these kinds, or tells no size, or one so large
	/// that no screen of ours can have asked for it.
	static std::optional<ImageHeader> read(std::string_view content);
	/// The pixels a unit that a drawing of this size gets when so many are wanted: fewer when it would take too many.
	static float bearable(Size size, float pixelsPerUnit);
};

} // namespace engine
