#pragma once

#include "config/Table.h"

namespace mirevale::Config {

/// One of the three donations to a guild.
struct GuildBuildRow {
	int buildCoin = 0, buildGold = 0;                 ///< What it costs in coins or diamonds.
	int guildMoney = 0, guildExp = 0, guildBuild = 0; ///< Funds and experience for the guild, credit for the member.
	int need_vip = 0;

	FIELDS(buildCoin, buildGold, guildMoney, guildExp, guildBuild, need_vip);
};

inline constexpr Table<"guild", "GuildBuild", GuildBuildRow> GuildBuild;

} // namespace mirevale::Config
