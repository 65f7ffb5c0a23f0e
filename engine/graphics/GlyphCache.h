#pragma once

#include "engine/base/Ref.h"
#include "engine/graphics/Fonts.h"
#include "engine/graphics/Texture.h"

#include <array>
#include <map>

namespace engine {

/// Keeps the letters that were drawn as textures, so that equal ones are drawn once. Reached as the<GlyphCache>().
class GlyphCache {
public:
	struct Glyph {
		/// Nothing for a blank.
		Ref<Texture> texture;
		/// Seen from the letter's place on the base line, in design units.
		Rect box;
	};

	/// One layer of a letter at the sharpness that the renderer draws with now.
	const Glyph& get(const Fonts::Letter& letter, const TextStyle& style, Fonts::Layer layer);

private:
	std::map<std::array<uint32_t, 8>, Glyph> glyphs;
};

} // namespace engine
