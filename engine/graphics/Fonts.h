#pragma once

#include "engine/base/Geometry.h"
#include "engine/graphics/Image.h"
#include "engine/graphics/TextStyle.h"

#include <map>
#include <memory>
#include <string>
#include <string_view>
#include <vector>

namespace engine {

/// Turns texts into letters and letters into pictures. A character that the text font lacks is looked for among the
/// colour emoji. Reached as the<Fonts>().
class Fonts {
public:
	/// One drawn sign of a text: a character, or several that form one emoji.
	struct Letter {
		uint32_t glyph = 0;
		/// The byte of the text that it starts at.
		uint32_t start = 0;
		/// The way to the next letter.
		float advance = 0;
		bool emoji = false;
	};
	/// What a letter is drawn of, from the bottom up.
	enum class Layer { Glow, Outline, Body };
	/// A picture of one layer, white but for emoji and letters of two colours.
	struct Drawing {
		Image image;
		/// Where its lower left corner lies, seen from the letter's place on the base line.
		Vec2 corner;
	};

	Fonts();
	~Fonts();

	/// The letters of one line of text.
	std::vector<Letter> letters(std::string_view text, const TextStyle& style);
	/// Draws one layer of a letter; an empty picture when there is nothing to see.
	Drawing draw(const Letter& letter, const TextStyle& style, Layer layer, float pixelsPerUnit);
	/// An emoji in the pixels that the font has for it, without empty edges; an empty picture when it has none.
	Image emoji(std::string_view sign);
	/// A fancy style by its file's name ("fonts/fight_1.fnt"). The file is JSON and names what differs from a white
	/// bold letter: {"size": 46, "upper": "FFE38A", "lower": "FF3B1F", "weight": 0.02, "slant": 0.1, "outline": 3,
	/// "outlineColor": "5A0A08", "glow": "FF7A1F80"}. A missing file is reported.
	const TextStyle& style(const std::string& name);

private:
	struct Face;
	struct Library;

	std::unique_ptr<Library> library;
	std::map<std::string, TextStyle> styles;
};

} // namespace engine
