#include "modules/guild/guild/GuildVo.h"

#include "player/other_lang.h"
#include "ui/RefusedAnswer.h"

#include <fmt/format.h>

namespace mirevale::guild {

void GuildVo::read(engine::MessageReader& message) {
	std::tie(guildId, guildLv, guildName, guildPeopleNum, guildPeopleMax, guildExp, guildUpgradeNeedExp, guildNotice,
	         guildMoney, guildOwnBuild, guildPos, guildSkillLv, guildShopLv, guildDailySign, guildJoinFightNum) =
	    message.read<"iCsCCiisiicCCci">();
}

void Membership::read(engine::MessageReader& message) {
	constexpr int noGuild = 2;
	result = message.read<"c">();
	if (result == noGuild) return;
	if (result != success && message.atEnd()) throw RefusedAnswer{result};
	guild = message.read<GuildVo>();
}

void GuildListVo::read(engine::MessageReader& message) {
	std::tie(key, guildLv, guildName, guildPeopleNum, guildPeopleMax) = message.read<"kCsCC">();
}

void GuildShop::read(engine::MessageReader& message) {
	const int result = message.read<"c">();
	if (result != success) throw RefusedAnswer{result};
	build = message.read<"i">();
	goods = message.list<GuildShopVo>();
	std::tie(upgrade, replace) = message.read<"ii">();
}

void GuildPeopleVo::read(engine::MessageReader& message) {
	std::tie(key, turn, turn_lv, peopleName, job, peopleFightNum, peoplePos, peopleOnLine, peopleBuild) =
	    message.read<"kchscicci">();
}

std::string GuildPeopleVo::levelText() const {
	return turn > 0 ? fmt::format("{}{}{}{}", turn, other_lang["otherContent1"], turn_lv, other_lang["otherContent2"])
	                : std::to_string(turn_lv);
}

void GuildSkillVo::read(engine::MessageReader& message) {
	std::tie(skillId, skillName, skillLv, needBuild, needGold, needLv, skillDes) = message.read<"isCiiCs">();
}

void GuildSkills::read(engine::MessageReader& message) {
	skills = message.list<GuildSkillVo>();
	collegeCost = message.read<"i">();
	for (auto [key, value] : message.list<"ci">()) gains[key] = value;
}

} // namespace mirevale::guild
