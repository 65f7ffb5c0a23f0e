#pragma once

#include "core/EventSystem.h"
#include "modules/guild/GuildTeamVo.h"
#include "modules/guildBoss/GuildBossInfo.h"
#include "modules/guildBox/GuildBoxInfo.h"

/// What the guild's screens are told. Where no value travels, it lies in the model.
namespace mirevale::GuildEventType {

/// The guilds that one may join.
inline constexpr EventId<> GUILD_LIST_SHOW;
/// The own guild.
inline constexpr EventId<> GUILD_VIEW;
/// The player has signed in for today.
inline constexpr EventId<> GUILD_SIGNED;
/// The shop's goods, or the contribution.
inline constexpr EventId<> GUILD_SHOW_INFO;
inline constexpr EventId<> GUILD_PEOPLE_LIST;
/// The notice or the condition for joining.
inline constexpr EventId<> GUILD_SETTING;
inline constexpr EventId<> GUILD_SKILL_LIST;
/// The divine beast.
inline constexpr EventId<> GUILD_BOSS_INFO;
/// The player has blessed it.
inline constexpr EventId<> GUILD_BOSS_BLESSED;

inline constexpr EventId<> GUILD_TEAM_FIGHT_INFO;
inline constexpr EventId<> GUILD_FIGHT_LIST_PRE;
inline constexpr EventId<> GUILD_MINE_TEAM_LIST;
/// Another guild's teams: its name, its level and its members.
inline constexpr EventId<std::string, int, int> GUILD_OTHER_TEAM_LIST;
inline constexpr EventId<std::vector<guild::RoleDuel>> GUILD_ROLE_FIGHT_LIST;

/// The demon cave.
inline constexpr EventId<> GUILD_BOSS_INFO_UPDATE;
inline constexpr EventId<> GUILD_BOSS_TIMES_UPDATE;
inline constexpr EventId<std::vector<guildBoss::GuildBossChestEntry>> GUILD_BOSS_BOX_UPDATE;
/// Whether the guild stays on a floor that it has cleared (0) or goes on (1).
inline constexpr EventId<int> GUILD_BOSS_RESET_UPDATE;
inline constexpr EventId<std::vector<guildBoss::GuildBossRankEntry>> GUILD_BOSS_RANK_UPDATE;
inline constexpr EventId<guildBoss::GuildBossFightInfo> GUILD_BOSS_FIGHT_INFO_UPDATE;

/// The treasure boxes.
inline constexpr EventId<guildBox::GuildBoxFindInfo> GUILD_BOX_FIND_INFO_UPDATE;
inline constexpr EventId<std::vector<guildBox::GuildBoxMyEntry>> GUILD_BOX_MY_INFO_UPDATE;
inline constexpr EventId<guildBox::GuildBoxHelpInfo> GUILD_BOX_HELP_INFO_UPDATE;
/// A box was unlocked.
inline constexpr EventId<guildBox::GuildBoxFindEntry> GUILD_BOX_UNLOCKED;

} // namespace mirevale::GuildEventType
