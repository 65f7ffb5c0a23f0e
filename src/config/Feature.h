#pragma once

#include "config/Table.h"

#include <string_view>

namespace mirevale::Config {

/// A feature that opens at a level of the player, or that players know by its title.
struct FeatureRow {
	std::string name; ///< the<Features>().open(name) opens it.
	std::string title;
	int level = 0;
	/// What those are told who come earlier, with %s for the level; empty for the usual words.
	std::string refusal;
	/// 1 if only the levels since the last rebirth count.
	int sinceRebirth = 0;

	void fields(auto&& field) {
		field("name", name);
		field("title", title);
		field("level", level);
		field("refusal", refusal);
		field("sinceRebirth", sinceRebirth);
	}
};

inline constexpr Table<"features", "Feature", FeatureRow> Feature;

/// The row of a feature; nothing for one that is always open.
const FeatureRow* findFeature(std::string_view name);
/// The level that opens a feature; 0 for one that is always open.
int levelOf(std::string_view feature);

} // namespace mirevale::Config
