#pragma once

#include "engine/base/Color.h"

#include <array>
#include <map>
#include <optional>
#include <string>
#include <string_view>
#include <vector>

namespace mirevale::Config {

/// What to draw for a picture that no artist has made.
struct PictureRule {
	std::string kind; ///< "items", "creatures" and so on.
	int id = 0;
	/// An emoji, the path of a drawing, or for titles and words a text; the small one beside it may be empty.
	std::string sign, small;
	std::optional<engine::Color> tint; ///< Of the ground if there is one, else of the sign.
	int size = 80;                     ///< Of the picture, in design units; of words, their height.
	int share = 84;                    ///< What the sign takes of it, in per cent.
	std::string caption;               ///< A word across its lower edge.
	std::string ground;                ///< A drawing of res/icon/figure below the sign.
};

/// How grown a creature is: its height and its companion's in per cent of the picture, its crown, and its wings from 0
/// for none to 3.
struct GrowthRule {
	int size = 60, small = 0, wings = 0;
	std::string crown;
};

/// What the painter has to know of an emoji to make somebody of it.
struct EmojiNature {
	/// A face for things that have none: its middle from the upper left corner and its width, in per cent.
	std::optional<std::array<float, 3>> face;
	/// Fur and belly of the small body for creatures that are all head.
	std::optional<std::array<engine::Color, 2>> body;
	/// Where a crown stands, if not on the highest point.
	std::optional<std::array<float, 2>> crown;
};

/// The rules of pictures.json. Reached as the<PictureRules>().
class PictureRules {
public:
	PictureRules();

	/// What the picture with this path shows, as "icon/goods/1000.png"; nothing when no rule knows it.
	std::optional<PictureRule> find(std::string_view path) const;
	/// A path of each rule, to look at them all.
	std::vector<std::string> examples() const;
	/// How grown the creature with this id is.
	GrowthRule growth(int id) const;
	EmojiNature nature(const std::string& emoji) const;

private:
	struct Range {
		int first, last;
		PictureRule rule;
	};
	struct Path {
		std::string before, behind; ///< What stands around the id.
		int size = 0;               ///< Of its pictures, if not that of the kind.
	};
	struct Kind {
		std::vector<Path> paths;
		std::vector<Range> ranges;                              ///< Smallest first.
	};
	struct Family {
		int first, last;
		std::vector<GrowthRule> line;
	};
	std::vector<Kind> kinds;
	std::map<std::string, PictureRule, std::less<>> named;
	std::vector<Family> families; ///< Smallest first.
	std::map<std::string, EmojiNature> natures;
};

} // namespace mirevale::Config
