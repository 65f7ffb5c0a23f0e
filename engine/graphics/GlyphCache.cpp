/*
 * Looks for an equal letter first and only otherwise has Fonts draw it and the renderer upload it.
 * The key leaves out what does not change the picture, such as the outline for a body or the
 * colour of a plain letter, so that many styles share one texture.
 */
#include "engine/graphics/GlyphCache.h"

#include "engine/base/Singletons.h"
#include "engine/base/StepWatch.h"
#include "engine/graphics/Renderer.h"

#include <bit>

namespace engine {

const GlyphCache::Glyph& GlyphCache::get(const Fonts::Letter& letter, const TextStyle& style, Fonts::Layer layer) {
	// Letters that no text on the screen needs make room for new ones.
	constexpr size_t most = 6000;
	auto& renderer = the<Renderer>();
	float pixelsPerUnit = renderer.pixelsPerUnit();
	auto bits = [](auto value) { return std::bit_cast<uint32_t>(value); };
	bool body = layer == Fonts::Layer::Body;
	bool twoColours = body && style.lowerColor;
	std::array<uint32_t, 8> key{letter.glyph,
	                            static_cast<uint32_t>(layer) << 2 | (letter.emoji ? 2u : 0u) | (style.bold ? 1u : 0u),
	                            bits(pixelsPerUnit),
	                            bits(style.size),
	                            bits(style.weight) ^ std::rotl(bits(style.slant), 7),
	                            body ? 0 : bits(style.outline),
	                            twoColours ? bits(style.color) : 0,
	                            twoColours ? bits(*style.lowerColor) : 0};
	auto found = glyphs.find(key);
	if (found != glyphs.end()) return found->second;

	// Textures that are still held elsewhere stay, so the map can grow past the limit. A reference
	// from an earlier call may end here; whoever needs the glyph longer must hold its texture.
	if (glyphs.size() >= most)
		std::erase_if(glyphs, [](const auto& item) { return item.second.texture.use_count() <= 1; });
	StepWatch::Work work("letters");
	Fonts::Drawing drawing = the<Fonts>().draw(letter, style, layer, pixelsPerUnit);
	Glyph glyph;
	// Blanks are kept without a texture, so they are not drawn again.
	if (drawing.image.width() > 0) {
		StepWatch::Work upload("upload letters");
		Size size = drawing.image.size();
		glyph = {renderer.upload(drawing.image), {drawing.corner.x, drawing.corner.y, size.width, size.height}};
	}
	return glyphs.emplace(key, std::move(glyph)).first->second;
}

} // namespace engine
