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
	std::string desc;
	int state = 0; ///< 1 helps, 2 harms.
	int type = 0;  ///< The kind of effect, which also chooses its picture.
	int value = 0; ///< How strong it is: the number in its text, as 6 in "增加攻击力6%".

	int key() const { return id; }
	FIELDS(id, name, desc, state, type);
	static void expand(Rows<BuffRow>& rows, const nlohmann::json&) {
		for (const BuffRow& row : rows.all()) {
			size_t digits = row.desc.find_first_of("0123456789");
			if (digits != std::string::npos) rows.find(row.id)->value = std::atoi(row.desc.c_str() + digits);
		}
	}
};

inline constexpr Table<"buff", "Buff", BuffRow> Buff;

} // namespace mirevale::Config
