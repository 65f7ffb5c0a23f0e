#pragma once

#include "engine/base/Color.h"

#include <utility>
#include <vector>

namespace engine {

/// Colours that letters are drawn in, in place of those that their texts name, because the grounds of a game swallow
/// them. Reached as the<TextColors>().
class TextColors {
public:
	void draw(Color named, Color drawn) { others.emplace_back(named, drawn); }

	Color drawn(Color color) const {
		for (auto [named, drawn] : others)
			if (named == color.withAlpha(255)) return drawn.withAlpha(color.a);
		return color;
	}

private:
	std::vector<std::pair<Color, Color>> others;
};

} // namespace engine
