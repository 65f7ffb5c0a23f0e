#pragma once

#include "engine/net/MessageReader.h"

#include <map>
#include <optional>
#include <string>
#include <vector>

namespace mirevale::guild {

/// What a member may do.
enum Rank { Leader = 1, Deputy = 2, Member = 3 };

/// The player's own guild.
struct GuildVo {
	void read(engine::MessageReader& message);

	int guildId = 0, guildLv = 0;
	std::string guildName;
	int guildPeopleNum = 0, guildPeopleMax = 0;
	/// Experience, and what the next level takes; 0 at the highest.
	int guildExp = 0, guildUpgradeNeedExp = 0;
	std::string guildNotice;
	/// The guild's funds.
	int guildMoney = 0;
	/// The player's contribution.
	int guildOwnBuild = 0;
	/// The player's own rank.
	int guildPos = Member;
	/// The levels of the college and the shop.
	int guildSkillLv = 0, guildShopLv = 0;
	/// Above 0 while today's sign-in waits.
	int guildDailySign = 0;
	/// The power that it takes to join.
	int guildJoinFightNum = 0;
};

/// The player's own guild, or that there is none.
struct Membership {
	void read(engine::MessageReader& message);

	/// The result code: a record may also follow a refusal.
	int result = 1;
	std::optional<GuildVo> guild;
};

/// A guild that the player may join.
struct GuildListVo {
	void read(engine::MessageReader& message);

	engine::Key key;
	int guildLv = 0;
	std::string guildName;
	int guildPeopleNum = 0, guildPeopleMax = 0;
};

/// Something that the guild's shop offers, for contribution.
struct GuildShopVo {
	void read(engine::MessageReader& message) { std::tie(typeId, needBuild) = message.read<"ii">(); }
	bool operator==(const GuildShopVo&) const = default;

	int typeId = 0, needBuild = 0;
};

/// The guild's shop.
struct GuildShop {
	void read(engine::MessageReader& message);

	/// The player's contribution.
	int build = 0;
	std::vector<GuildShopVo> goods;
	/// What it costs to raise the shop, in funds of the guild, and to have other goods brought, in contribution.
	int upgrade = 0, replace = 0;
};

/// A member of the own guild.
struct GuildPeopleVo {
	void read(engine::MessageReader& message);
	/// "2转35级", or the level alone.
	std::string levelText() const;

	engine::Key key;
	int turn = 0, turn_lv = 0;
	std::string peopleName;
	int job = 0, peopleFightNum = 0, peoplePos = Member, peopleOnLine = 0;
	/// Contribution.
	int peopleBuild = 0;
};

/// A skill of the guild's college, at the level that comes next.
struct GuildSkillVo {
	void read(engine::MessageReader& message);
	bool operator==(const GuildSkillVo&) const = default;

	int skillId = 0;
	std::string skillName;
	int skillLv = 1;
	/// What it takes: contribution, diamonds and a level of the college.
	int needBuild = 0, needGold = 0, needLv = 0;
	std::string skillDes;
};

/// What is taught at the guild's college.
struct GuildSkills {
	void read(engine::MessageReader& message);

	std::vector<GuildSkillVo> skills;
	/// What the college's next level costs, in funds of the guild.
	int collegeCost = 0;
	/// What the player's skills add, by the attribute's number.
	std::map<int, int> gains;
};

} // namespace mirevale::guild
