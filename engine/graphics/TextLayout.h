#pragma once

#include "engine/graphics/Fonts.h"
#include "engine/graphics/Renderer.h"

#include <string>
#include <vector>

namespace engine {

enum class Align { Start, Center, End };

/// A text set in lines: one run in one look, or several with pictures between them. Lines break anywhere in Chinese and
/// at blanks between other words, but no line starts with closing punctuation; centred ones are about equally long. It
/// measures the same at any sharpness.
class TextLayout {
public:
	struct Run {
		std::string text;
		TextStyle style;
		/// The path of a picture that stands in place of a text.
		std::string picture;
	};

	TextLayout() = default;
	/// Lines break at this width and are aligned in it; without one they only end where the text says so.
	explicit TextLayout(std::vector<Run> runs, float wrapWidth = 0, Align align = Align::Start);

	/// What the lines take.
	Size size() const { return taken; }
	/// Draws the lines, downward from the upper left corner.
	void draw(Renderer& renderer, const DrawState& state, Vec2 upperLeft);

private:
	/// A letter or a picture and its place: on the base line, seen from the upper left corner, y up.
	struct Piece {
		Fonts::Letter letter;
		uint32_t run;
		char32_t character;
		Vec2 place;
		/// Pictures have one.
		Size picture;
	};
	struct Sprite {
		Ref<Texture> texture;
		Quad quad;
	};

	void readPieces();
	size_t endOfLine(size_t first, float wrapWidth) const;
	/// The lines from here to the end of the paragraph.
	int linesOfParagraph(size_t first, float wrapWidth) const;
	/// The least width at which a paragraph takes no more lines than at the given one.
	float evenWidth(size_t first, float wrapWidth) const;
	void setLines(float wrapWidth, Align align);
	void makeSprites();

	std::vector<Run> content;
	std::vector<Piece> pieces;
	Size taken;
	/// What is drawn, made when it is first seen, for this sharpness.
	std::vector<Sprite> sprites;
	float madeFor = 0;
};

} // namespace engine
