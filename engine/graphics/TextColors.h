#pragma once

#include "engine/graphics/TextStyle.h"

#include <utility>
#include <vector>

namespace engine {

/// Colours that letters are drawn in, in place of those that their texts name, because the grounds of a game swallow
/// them. Reached as the<TextColors>().
class TextColors {
public:
	void draw(Color named, Color drawn) { others.emplace_back(named, drawn); }

	/// Letters with a light outline keep their colour: it is their ground.
	Color drawn(const TextStyle& style) const {
		const bool onLight = style.outline > 0 && style.outlineColor.g > 128;
		for (auto [named, drawn] : others)
			if (!onLight && named == style.color.withAlpha(255)) return drawn.withAlpha(style.color.a);
		return style.color;
	}

private:
	std::vector<std::pair<Color, Color>> others;
};

} // namespace engine
