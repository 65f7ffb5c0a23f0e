#pragma once

#include "config/Table.h"

namespace mirevale::Config {

/// A part of the role names that the game proposes: one of NameCommon followed by one of NameMan or NameWoman.
struct NamePartRow {
	std::string text;

	FIELDS(text);
	/// The rules are lines of parts with blanks between them.
	static void expand(Rows<NamePartRow>& rows, const nlohmann::json& rules);
};

inline constexpr Table<"name", "NameCommon", NamePartRow> NameCommon;
inline constexpr Table<"name", "NameMan", NamePartRow> NameMan;
inline constexpr Table<"name", "NameWoman", NamePartRow> NameWoman;

} // namespace mirevale::Config
