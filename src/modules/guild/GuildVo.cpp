#include "modules/guild/GuildVo.h"

#include "language/Texts.h"

#include <fmt/format.h>

namespace mirevale::guild {

void GuildVo::read(engine::MessageReader& message) {
	std::tie(guildId, guildLv, guildName, guildPeopleNum, guildPeopleMax, guildExp, guildUpgradeNeedExp, guildNotice,
	         guildMoney, guildOwnBuild, guildPos, guildSkillLv, guildShopLv, guildDailySign, guildJoinFightNum) =
	    message.read<"icscciisiicccci">();
}

void GuildListVo::read(engine::MessageReader& message) {
	std::tie(key, guildLv, guildName, guildPeopleNum, guildPeopleMax) = message.read<"kcscc">();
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
	std::tie(skillId, skillName, skillLv, needBuild, needGold, needLv, skillDes) = message.read<"isciics">();
}

} // namespace mirevale::guild
