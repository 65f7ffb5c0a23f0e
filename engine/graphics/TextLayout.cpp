#include "engine/graphics/TextLayout.h"

#include "engine/base/Singletons.h"
#include "engine/base/Utf8.h"
#include "engine/graphics/GlyphCache.h"
#include "engine/graphics/Pictures.h"
#include "engine/graphics/TextColors.h"

namespace engine {

namespace {

constexpr char32_t pictureSign = 0xFFFC;
/// The middle of Chinese characters and capital letters above the base line, and the height of a line, by size.
constexpr float middle = 0.38f, lineHeight = 1.25f;

bool blank(char32_t c) { return c == ' ' || c == 0x3000; }

bool among(std::u32string_view signs, char32_t c) { return signs.find(c) != std::u32string_view::npos; }

bool mayBreak(char32_t before, char32_t after) {
	if (blank(after)) return false;
	if (blank(before)) return true;
	if (among(U"，。、；：？！）】》」』〉〕”’…—～·％,.:;!?)]}>%~*", after)) return false;
	if (among(U"（【《「『〈〔“‘([{<", before)) return false;
	auto chinese = [](char32_t c) { return c >= 0x2E80; };
	return chinese(before) || chinese(after);
}

} // namespace

TextLayout::TextLayout(std::vector<Run> runs, float wrapWidth, Align align)
    : content(std::move(runs)) {
	readPieces();
	setLines(wrapWidth, align);
}

void TextLayout::readPieces() {
	auto& fonts = the<Fonts>();
	for (uint32_t run = 0; run < content.size(); ++run) {
		const auto& [text, style, picture] = content[run];
		if (!picture.empty()) {
			Size size = the<Pictures>().get(picture)->size();
			pieces.push_back({{0, 0, size.width, false}, run, pictureSign, {}, size});
			continue;
		}
		std::string_view rest = text;
		while (true) {
			size_t end = std::min(rest.find('\n'), rest.size());
			std::string_view line = rest.substr(0, end);
			for (const Fonts::Letter& letter : fonts.letters(line, style)) {
				size_t at = letter.start;
				pieces.push_back({letter, run, nextCharacter(line, at), {}, {}});
			}
			if (end == rest.size()) break;
			pieces.push_back({{}, run, '\n', {}, {}});
			rest.remove_prefix(end + 1);
		}
	}
}

size_t TextLayout::endOfLine(size_t first, float wrapWidth) const {
	float width = 0;
	size_t lastChance = first;
	for (size_t i = first; i < pieces.size(); ++i) {
		char32_t character = pieces[i].character;
		if (character == '\n') return i + 1;
		if (i > first && mayBreak(pieces[i - 1].character, character)) lastChance = i;
		width += pieces[i].letter.advance;
		if (wrapWidth > 0 && width > wrapWidth && i > first && !blank(character))
			return lastChance > first ? lastChance : i;
	}
	return pieces.size();
}

int TextLayout::linesOfParagraph(size_t first, float wrapWidth) const {
	int lines = 0;
	do {
		first = endOfLine(first, wrapWidth);
		++lines;
	} while (first < pieces.size() && pieces[first - 1].character != '\n');
	return lines;
}

float TextLayout::evenWidth(size_t first, float wrapWidth) const {
	int lines = linesOfParagraph(first, wrapWidth);
	if (lines == 1) return wrapWidth;
	float tooNarrow = 0, wide = wrapWidth;
	while (wide - tooNarrow > 1) {
		float between = (tooNarrow + wide) / 2;
		(linesOfParagraph(first, between) > lines ? tooNarrow : wide) = between;
	}
	return wide;
}

void TextLayout::setLines(float wrapWidth, Align align) {
	struct Line {
		size_t first, last;
		float width;
	};
	std::vector<Line> lines;
	float y = 0, width = wrapWidth;
	for (size_t first = 0; first < pieces.size();) {
		bool begins = first == 0 || pieces[first - 1].character == '\n';
		if (begins && align == Align::Center && wrapWidth > 0) width = evenWidth(first, wrapWidth);
		size_t last = endOfLine(first, width);
		float above = 0, below = 0, length = 0, seen = 0;
		for (size_t i = first; i < last; ++i) {
			const Piece& piece = pieces[i];
			float size = content[piece.run].style.size;
			float half = piece.picture.height > 0 ? piece.picture.height / 2 : size * lineHeight / 2;
			above = std::max(above, half + size * middle);
			below = std::max(below, half - size * middle);
			length += piece.letter.advance;
			// Blanks where a line was broken don't count.
			if (!blank(piece.character) || last == pieces.size()) seen = length;
		}
		float height = std::round(above + below);
		float baseLine = y - std::round(above);
		float x = 0;
		for (size_t i = first; i < last; ++i) {
			pieces[i].place = {x, baseLine};
			x += pieces[i].letter.advance;
		}
		y -= height;
		lines.push_back({first, last, seen});
		taken.width = std::max(taken.width, seen);
		first = last;
		// A break at the very end begins an empty line.
		if (last == pieces.size() && pieces.back().character == '\n')
			y -= std::round(content[pieces.back().run].style.size * lineHeight);
	}
	taken.height = -y;
	if (align == Align::Start) return;
	float area = wrapWidth > 0 ? wrapWidth : taken.width;
	for (const Line& line : lines) {
		float free = area - line.width;
		float shift = std::round(align == Align::End ? free : free / 2);
		for (size_t i = line.first; i < line.last; ++i) pieces[i].place.x += shift;
	}
}

void TextLayout::makeSprites() {
	auto& cache = the<GlyphCache>();
	sprites.clear();
	for (auto layer : {Fonts::Layer::Glow, Fonts::Layer::Outline, Fonts::Layer::Body}) {
		for (const Piece& piece : pieces) {
			const auto& [text, style, picture] = content[piece.run];
			bool body = layer == Fonts::Layer::Body;
			if (piece.picture.height > 0) {
				if (!body) continue;
				Rect target{piece.place.x, piece.place.y + std::round(style.size * middle - piece.picture.height / 2),
				            piece.picture.width, piece.picture.height};
				sprites.push_back({the<Pictures>().get(picture),
				                   {target, {0, 0, target.width, target.height}, Color{}.withAlpha(style.color.a)}});
				continue;
			}
			if (layer == Fonts::Layer::Glow && style.glow.a == 0) continue;
			if (layer == Fonts::Layer::Outline && (style.outline <= 0 || style.outlineColor.a == 0)) continue;
			if (blank(piece.character) || piece.character == '\n') continue;
			const GlyphCache::Glyph& glyph = cache.get(piece.letter, style, layer);
			if (!glyph.texture) continue;
			Color color = !body ? layer == Fonts::Layer::Glow ? style.glow : style.outlineColor
			              : piece.letter.emoji || style.lowerColor ? Color{}.withAlpha(style.color.a)
			                                                       : the<TextColors>().drawn(style.color);
			Rect target = glyph.box;
			target.x += piece.place.x;
			target.y += piece.place.y;
			sprites.push_back({glyph.texture, {target, {0, 0, target.width, target.height}, color}});
		}
	}
}

void TextLayout::draw(Renderer& renderer, const DrawState& state, Vec2 upperLeft) {
	if (madeFor != renderer.pixelsPerUnit()) {
		madeFor = renderer.pixelsPerUnit();
		makeSprites();
	}
	DrawState shifted = state;
	shifted.transform = state.transform.after({1, 0, 0, 1, upperLeft.x, upperLeft.y});
	auto& pictures = the<Pictures>();
	for (const Sprite& sprite : sprites)
		if (pictures.ready(sprite.texture, sprite.quad.target, shifted.transform))
			renderer.draw(sprite.texture, {&sprite.quad, 1}, shifted);
}

} // namespace engine
