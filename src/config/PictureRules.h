#pragma once

#include <optional>
#include <string>
#include <string_view>
#include <vector>

namespace mirevale::Config {

/// What to draw for a picture that no artist has made.
struct PictureRule {
	std::string kind;               ///< "items", "creatures" and so on.
	std::string emoji, small, tint; ///< The small one and the tint ("#ffb070") may be empty.
	/// How grown the creature is, in per cent of the picture; 0 where the painter decides.
	int size = 0, smallSize = 0;
	std::string crown;
	int rays = 0;
};

/// The rules of pictures.json. Reached as the<PictureRules>().
class PictureRules {
public:
	PictureRules();

	/// What the picture with this path shows, as "icon/goods/1000.png"; nothing when no rule knows it.
	std::optional<PictureRule> find(std::string_view path) const;

private:
	struct Kind {
		std::vector<std::pair<std::string, std::string>> paths; ///< What stands before and behind the id.
		struct Range {
			int first, last;
			PictureRule rule;
		};
		std::vector<Range> ranges; ///< Smallest first.
		struct Growth {
			int from;
			std::vector<PictureRule> line;
		};
		std::vector<Growth> growth; ///< Highest start first.
	};
	std::vector<Kind> kinds;
};

} // namespace mirevale::Config
