#pragma once

#include "config/Table.h"

namespace mirevale::Config {

/// An effect that stays on a fighter for some rounds.
struct BuffRow {
	int id = 0;
	std::string name = "神秘效果"; ///< Shown above the fighter.
	std::string desc;
	int state = 0; ///< 1 helps, 2 harms.
	int type = 0;  ///< The kind of effect, which also chooses its picture.

	int key() const { return id; }
	void fields(auto&& field) {
		field("id", id);
		field("name", name);
		field("desc", desc);
		field("state", state);
		field("type", type);
	}
};

inline constexpr Table<"buff", "Buff", BuffRow> Buff;

} // namespace mirevale::Config
