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
	std::string pose;                  ///< How a creature holds itself, if not as its age does.
	std::vector<std::string> parts;    ///< What a creature has grown or wears, if not what its age does.
};

/// How a creature holds itself, compared with its emoji.
struct CreaturePose {
	float head = 1;           ///< How much larger its head is.
	float wide = 1, high = 1; ///< How far it is stretched.
	float lean = 0;           ///< Degrees that it is turned, clockwise.
	float lift = 0;           ///< How far it leaps, in per cent of the picture.
};

/// Something that a creature has grown or wears, a drawing of res/icon/creature.
struct CreaturePart {
	std::string drawing; ///< "{element}" stands for the number of its element.
	/// Its middle from the middle of the head or body, to the right and upwards, and its width, in per cent of that
	/// head's or body's size.
	std::array<float, 3> place{0, 0, 100};
	bool onHead = false, behind = false;
	bool isLight = false; ///< Shines behind all else and has no edge.
	float turn = 0;
	std::optional<engine::Color> tint;
};

/// How grown a creature is: its size and its companion's in per cent of the picture, and how bright the rays behind its
/// portrait are, from 0 for none to 4.
struct GrowthRule {
	int size = 60, small = 0, rays = 0;
	std::string pose;
	std::vector<std::string> parts;
	std::string light; ///< A part that all of this age and quality have besides.
};

/// What the painter has to know of an emoji to make somebody of it, in per cent from its upper left corner.
struct EmojiNature {
	/// A face for things that have none: its middle and its width.
	std::optional<std::array<float, 3>> face;
	/// Fur and belly of the small body for creatures that are all head.
	std::optional<std::array<engine::Color, 2>> body;
	/// The middle of the head and its width.
	std::optional<std::array<float, 3>> head;
};

/// The rules of pictures.json. Reached as the<PictureRules>().
class PictureRules {
public:
	PictureRules();

	/// What the picture with this path shows, as "icon/goods/1000.png"; nothing when no rule knows it.
	std::optional<PictureRule> find(std::string_view path) const;
	/// A path of each rule, to look at them all.
	std::vector<std::string> examples() const;
	/// How grown the creature with this id is; those of higher quality look more precious.
	GrowthRule growth(int id, int quality) const;
	EmojiNature nature(const std::string& emoji) const;
	CreaturePose pose(const std::string& name) const;
	/// Nothing when there is no such part.
	const CreaturePart* part(const std::string& name) const;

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
		std::vector<Range> ranges; ///< Smallest first.
	};
	/// The forms of creatures between two qualities.
	struct Line {
		int first, last;
		std::vector<GrowthRule> forms;
	};
	std::vector<Kind> kinds;
	std::map<std::string, PictureRule, std::less<>> named;
	std::vector<Line> lines; ///< Smallest first.
	std::map<std::string, EmojiNature> natures;
	std::map<std::string, CreaturePose> poses;
	std::map<std::string, CreaturePart> parts;
};

} // namespace mirevale::Config
