#pragma once

#include "core/TimeLeft.h"
#include "engine/net/MessageReader.h"

#include <map>
#include <string>

namespace mirevale::guild {

/// The divine beast that the guild raises.
struct GuildBossVo {
	void read(engine::MessageReader& message) {
		std::tie(color, level, exp, maxExp, blood, maxBlood, open, coins, join, bossTime, blessTime) =
		    message.read<"cciiiicicii">();
		for (auto& [key, name, value] : message.list<"hsc">()) att_array[key] = {name, value};
	}

	/// Its quality from 0 to 4.
	int color = 0, level = 0;
	int exp = 0, maxExp = 0, blood = 0, maxBlood = 0;
	/// Above 0 while it is there.
	int open = 0;
	/// What a blessing brings.
	int coins = 0;
	/// Above 0 once it helps the player.
	int join = 0;
	/// Until it can be called, and until the player can bless it.
	TimeLeft bossTime, blessTime;
	/// What its help adds in per cent.
	struct Attribute {
		std::string name;
		int value = 0;
	};
	std::map<int, Attribute> att_array;
};

} // namespace mirevale::guild
