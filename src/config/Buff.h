#pragma once

#include "config/Table.h"

namespace mirevale::Config {

/// An effect that stays on a fighter for some rounds.
struct BuffRow {
	enum Type {
		Silence = 1,
		Stun,
		Stronger,
		Burn = 5,
		BurnsMore, ///< More damage while it burns.
		Slower,
		Softer, ///< Less defence.
		Poison,
		PoisonedMore, ///< More damage while it is poisoned.
		ManaDrain,
		Regeneration,
	};

	int id = 0;
	std::string name = "神秘效果"; ///< Shown above the fighter.
	std::string desc;              ///< What it does; "%s" stands for its strength in the file.
	int state = 0;                 ///< 1 helps, 2 harms.
	int type = 0;                  ///< The kind of effect, which also chooses its picture.
	int value = 0;                 ///< How strong it is, mostly in per cent.

	int key() const { return id; }
	FIELDS(id, name, desc, state, type, value);
	static void expand(Rows<BuffRow>& rows, const nlohmann::json&) {
		constexpr std::string_view gap = "%s";
		for (const BuffRow& row : rows.all())
			if (size_t at = row.desc.find(gap); at != std::string::npos)
				rows.find(row.id)->desc.replace(at, gap.size(), std::to_string(row.value));
	}
};

inline constexpr Table<"buff", "Buff", BuffRow> Buff;

} // namespace mirevale::Config
