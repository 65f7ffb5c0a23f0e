#pragma once

#include "config/Table.h"

namespace mirevale::Config {

/// Numbers counted from 1.
struct GemstoneRow {
	std::vector<int> values;

	/// The number at this place; 0 when there is none.
	int operator[](int place) const {
		return place >= 1 && place <= static_cast<int>(values.size()) ? values[static_cast<size_t>(place) - 1] : 0;
	}
	FIELDS(values);
};

/// The badges are five kinds (attack, defence, life, hit, dodge) that come twice; the data file gives each kind once.
struct GemstoneDataRow : GemstoneRow {
	static void expand(Rows<GemstoneDataRow>& rows, const nlohmann::json&) {
		for (int kind = 1; kind <= 5; ++kind)
			if (auto* row = rows.find(kind)) rows.put(*row);
	}
};
struct GemstoneUpRow : GemstoneRow {
	static void expand(Rows<GemstoneUpRow>& rows, const nlohmann::json&) {
		for (int level = 1; auto* row = rows.find(level); ++level) {
			std::vector<int> once = row->values;
			row->values.insert(row->values.end(), once.begin(), once.end());
		}
	}
};

/// What a badge gives: GemstoneData[badge 1 to 10][level 1 to 10].
inline constexpr Table<"gemstone", "GemstoneData", GemstoneDataRow> GemstoneData;
/// What raising a badge costs: GemstoneUp[level 1 to 10][badge 1 to 10].
inline constexpr Table<"gemstone", "GemstoneUp", GemstoneUpRow> GemstoneUp;

} // namespace mirevale::Config
