/*
 * Puts the records of a battle into rich text, built from coloured pieces that are simply joined.
 * An action's line starts with round and actor, then takes one of three forms: a skill used on
 * somebody, an execution, or an attack with its amounts. The helpers choose the verb and the
 * amounts for these forms. The rewards become a list of lines, as one item may need two of them.
 */
#include "playback/FightLog.h"

#include "config/Mon.h"
#include "config/Skill.h"
#include "language/formatText.h"
#include "playback/fight_lang.h"
#include "player/GoodsUtils.h"
#include "ui/ColorUtils.h"

namespace mirevale::FightLog {

using ColorUtils::formatRichText;

namespace {

/// What an action is called that is neither a plain attack nor a skill.
std::string_view specialVerb(const FightVo& attack) {
	// An answer goes before everything else, even if the record carries a skill. The states in the
	// switch count only for actions with a skill. An empty result tells verb to use the ordinary
	// name.
	if (attack.state == FightVo::Counter) return fight_lang["content35"];
	if (attack.skill_id == 0) return attack.is_double == 1 ? fight_lang["content32"] : std::string_view();
	switch (attack.state) {
	case FightVo::Reflection:
		return fight_lang["content38_1"];
	case FightVo::Redemption:
		return fight_lang["content38_2"];
	case FightVo::Immunity:
	case FightVo::OtherImmunity:
		return fight_lang["content38_3"];
	}
	return {};
}

/// What the action is called, in a colour of its own if that is a skill's name.
std::string verb(const FightVo& attack, int color, int skillColor) {
	std::string_view special = specialVerb(attack);
	if (!special.empty()) return formatRichText(color, fmt::format(" {} ", special));
	// The plain attack brings its blanks along.
	if (attack.skill_id == 0) return formatRichText(color, fight_lang["content33"]);
	return formatRichText(skillColor, fmt::format(" {} ", Config::Skill[attack.skill_id].name));
}

/// The hits of a combo with a plus between them, else the amount that counts.
std::string amounts(const FightAction& action, const FightVo& target) {
	// The list of targets must not be empty here. A combo is read from its first entry, whichever
	// target was passed in, so hits of 120, 95 and 130 give "120+95+130". Otherwise the first
	// amount of the first kind is told, or 0 if the target has none.
	const auto& hits = action.defense_list.front().hurts(FightVo::Damage);
	if (action.attack.is_double == 1 && !hits.empty()) return fmt::format("{}", fmt::join(hits, "+"));
	return std::to_string(target.hurt.empty() ? 0 : target.hurt.begin()->second.front());
}

/// Some items of a type, with their number if it is more than one.
std::string things(int typeId, int count, std::string_view times = "x") {
	std::string name = GoodsUtils::richName(typeId);
	return count > 1 ? name + formatRichText(Palette::White, fmt::format("{}{}", times, count)) : name;
}

} // namespace

std::string encounter(const FighterVo& foe) {
	// The type is tested first, so the table of monsters is asked only about a monster.
	bool boss = foe.type == FighterVo::Monster && Config::Mon[foe.mid].boss == 1;
	return formatRichText(Palette::White, formatText(fight_lang[boss ? "content73" : "content1"], foe.turn_lv)) +
	       formatRichText(Palette::Blue, foe.name) +
	       formatRichText(Palette::White, formatText(fight_lang["content2"], foe.hp_max));
}

std::string line(const FightAction& action, const FightVo& target, const std::string& actorName,
                 const std::string& targetName) {
	const FightVo& attack = action.attack;
	std::string text =
	    formatRichText(Palette::Orange, fmt::format("[{}]", attack.round)) + formatRichText(Palette::Purple, actorName);
	// Decides between "uses something on somebody" and "deals so much damage to somebody". A skill
	// with one target takes the short form, unless that target dodged or struck back. The skill
	// table is asked only when there is a skill.
	bool attacks = attack.skill_id == 0 || Config::Skill[attack.skill_id].target > 1 ||
	               target.state == FightVo::Dodged || target.state == FightVo::Counter;
	if (!attacks)
		return text + formatRichText(Palette::White, "对") + formatRichText(Palette::Blue, targetName) +
		       formatRichText(Palette::White, "使用") + verb(attack, 2, 2);
	if (attack.state == FightVo::Execution)
		return text + formatRichText(Palette::Red, "怒火中烧") + formatRichText(Palette::White, "，一击将 ") +
		       formatRichText(Palette::Blue, targetName) + formatRichText(Palette::Purple, " 斩杀");
	// The verb of an answer is a phrase of its own and takes no "uses" before it.
	if (attack.state != FightVo::Counter) text += formatRichText(Palette::White, "使用");
	text += verb(attack, 1, 12) + formatRichText(Palette::White, "对") + formatRichText(Palette::Blue, targetName) +
	        formatRichText(Palette::White, "造成") + formatRichText(Palette::Red, amounts(action, target)) +
	        formatRichText(Palette::White, "点攻击");
	// Leaves before the critical word is added, so a dodged strike does not boast of being
	// critical.
	if (target.state == FightVo::Dodged) return text + formatRichText(Palette::Blue, fight_lang["content10"]);
	if (attack.state == FightVo::Critical) text += formatRichText(Palette::Orange, fight_lang["content9"]);
	return text;
}

std::vector<std::string> result(const FightRewards& rewards) {
	constexpr int won = 1, longRound = 30;
	// A battle that was not won gives a single line and no rewards. Its words depend on the
	// length: 29 rounds still count as short, 30 as long.
	if (rewards.result != won)
		return {formatRichText(Palette::Grey, fight_lang[rewards.round < longRound ? "content13" : "content76"])};
	const std::string got = formatRichText(Palette::White, fight_lang["content14"]);
	std::vector<std::string> lines{formatRichText(Palette::Orange, fight_lang["content12"]),
	                               formatRichText(Palette::Pink, formatText(fight_lang["content3"], rewards.exps)),
	                               formatRichText(Palette::Purple, formatText(fight_lang["content4"], rewards.coins))};
	for (const auto& thing : rewards.goods) {
		// An item with a key is a chest. If something came out of it, two lines follow: two opened
		// chests give "found chest x2, used key x2" and then what they held. A chest without
		// contents gives one line and mentions no key.
		const int key = GoodsUtils::keyOf(thing.id);
		std::string line = (key ? formatRichText(Palette::White, "鸿运当头，发现") : got) + things(thing.id, thing.num);
		if (key && thing.oid > 0) {
			line += formatRichText(Palette::White, "消耗") + things(key, thing.num);
			lines.push_back(std::move(line));
			line = got + things(thing.oid, thing.onum);
		}
		lines.push_back(std::move(line));
	}
	for (const auto& thing : rewards.sellgoods)
		lines.push_back(formatRichText(Palette::White, fight_lang["content71"]) + things(thing.id, thing.num, "x ") +
		                formatRichText(Palette::White, "，") + got + formatRichText(Palette::Gold, thing.coins) +
		                formatRichText(Palette::White, fight_lang["content72"]));
	return lines;
}

} // namespace mirevale::FightLog
