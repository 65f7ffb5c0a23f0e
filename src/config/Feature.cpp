#include "config/Feature.h"

namespace mirevale::Config {

const FeatureRow* findFeature(std::string_view name) {
	for (const auto& row : Feature)
		if (row.name == name) return &row;
	return nullptr;
}

int levelOf(std::string_view feature) {
	const auto* row = findFeature(feature);
	return row ? row->level : 0;
}

} // namespace mirevale::Config
