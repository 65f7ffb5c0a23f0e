/*
 * Shows what the guild's college teaches and what the attributes gain from it, and lets skills be
 * learnt or the college be raised. `known` feeds the skill rows, the summaries and the gains; the
 * membership feeds the contribution and the college's level. Learning and raising are orders on
 * `known`, and each success asks for the membership again. The levels shown last are kept to
 * notice a rise while the screen is open.
 */
#include "modules/guild/guild/GuildSkillView.h"

#include "modules/guild/guild/GuildController.h"
#include "modules/guild/guild/funds.h"
#include "modules/guild/guild/guild_lang.h"
#include "ui/AudioManager.h"
#include "ui/ColorUtils.h"
#include "ui/lightBurst.h"
#include "ui/tell.h"

namespace mirevale::guild {

using ColorUtils::formatRichText;

namespace {

/// The attributes that skills raise, by the numbers that name their widgets.
constexpr int attributes[] = {7, 8, 9, 10, 11, 12, 13, 14, 15};

std::string_view verbOf(const GuildSkillVo& skill) {
	// skillLv is the level to be reached next, so 1 means that the skill is not learnt yet and
	// gets a different verb.
	return guild_lang[skill.skillLv > 1 ? "skillContent1" : "skillContent1_1"];
}

} // namespace

GuildSkillView::GuildSkillView()
    : ScreenView("guild/guildSkill.xml", {.tab = 1})
    , known(18020, guild_lang)
    , rows(find<ScrollView>("skills"), "guild/guildSkillItem.xml", {.gap = {0, 8}}) {
	onTap("collegeBtn", [this] { raiseCollege(); });
	shows(known, [this](const GuildSkills& now) { showSkills(now); });
	shows(the<GuildController>().membership, [this](const Membership& now) {
		if (now.guild) showHeader(*now.guild);
	});
}

void GuildSkillView::onEnter() {
	// Both memories are emptied before the base class enters, so the first rows of a visit only
	// record their levels and burst nothing.
	levels.clear();
	college = 0;
	ScreenView::onEnter();
}

void GuildSkillView::showHeader(const GuildVo& guild) {
	setText("build", std::to_string(guild.guildOwnBuild));
	showLevel(*find<Label>("college"), guild_lang["content19"], college, guild.guildSkillLv, known);
}

void GuildSkillView::showSkills(const GuildSkills& now) {
	const auto& skills = now.skills;
	// Four labels sum up the first four skills, and labels without a skill are blanked. They name
	// the level already held, one below skillLv: with skillLv 3 the summary says Lv.2 and the
	// skill's row Lv.3.
	constexpr size_t summaries = 4;
	for (size_t i = 0; i < summaries; ++i)
		setText(fmt::format("skill{}", i + 1),
		        i < skills.size() ? fmt::format("{} (Lv.{})", skills[i].skillName, skills[i].skillLv - 1) : "");
	for (int attribute : attributes) {
		const auto gain = now.gains.find(attribute);
		find(fmt::format("gain{}", attribute))
		    ->find<Label>("value")
		    ->setText(std::to_string(gain == now.gains.end() ? 0 : gain->second));
	}
	rows.show(skills.size(), [&](Node& row, size_t i) {
		const GuildSkillVo skill = skills[i];
		row.find<Label>("name")->setText(fmt::format("{} (Lv.{})(下一级)", skill.skillName, skill.skillLv));
		row.find<Label>("text")->setText(skill.skillDes);
		// An id outside 1 to 4 borrows the nearest picture: 7 uses skill_4.png, 0 uses
		// skill_1.png.
		constexpr int pictures = 4;
		row.find<Picture>("icon")->setPath(
		    fmt::format("guild/res/skill_{}.png", std::clamp(skill.skillId, 1, pictures)));
		auto button = row.find<Button>("learnBtn");
		button->setTitle(std::string(verbOf(skill)));
		UITools::initListTap(button, find("skills"), [this, skill] { learn(skill); });
		// A burst needs a former, lower level: 3 followed by 4 sets it off, a first sight or an
		// unchanged level does not.
		auto former = levels.find(skill.skillId);
		if (former != levels.end() && former->second < skill.skillLv) {
			lightBurst(row, row.find("icon")->position());
			the<AudioManager>().playEffect("sounds/ui_equip_rankup.ogg");
		}
		levels[skill.skillId] = skill.skillLv;
	});
}

void GuildSkillView::learn(const GuildSkillVo& skill) {
	// The question is built from the tapped copy, not from the state passed in; `stands` below
	// ties it to an equal entry still being in the list.
	auto question = [skill](const GuildSkills&) {
		constexpr int size = 20;
		return AlertRequest{
		    .lines = {formatRichText(Palette::Blue, skill.skillDes, 22),
		              formatRichText(Palette::Green,
		                             formatText(guild_lang["skillContent3_1"], skill.needBuild, skill.needGold), size),
		              formatRichText(Palette::Green, formatText(guild_lang["skillContent3_2"], skill.needLv), size)},
		    .title = formatText(guild_lang["skillContent2"], skill.skillName),
		    .confirmLabel = std::string(verbOf(skill))};
	};
	known.order({.message = MessageWriter(18018).write<"i">(skill.skillId),
	             .stands = [skill](const GuildSkills& now) { return std::ranges::count(now.skills, skill) > 0; },
	             .question = question,
	             .done =
	                 [] {
		                 tell(guild_lang.result(1));
		                 the<GuildController>().membership.ask();
	                 }});
}

void GuildSkillView::raiseCollege() {
	known.order({.message = MessageWriter(18019),
	             .price = [](const GuildSkills& now) { return fundsOf(now.collegeCost); },
	             .question =
	                 [](const GuildSkills& now) {
		                 return AlertRequest{.lines = priceLines(guild_lang["skillContent5_1"], now.collegeCost,
		                                                         guild_lang["skillContent5_2"],
		                                                         guild_lang["skillContent5_3"],
		                                                         ownGuild() ? ownGuild()->guildMoney : 0)};
	                 },
	             .done =
	                 [](MessageReader& answer) {
		                 // The answer's level is only told; the header changes when the membership
		                 // asked for next arrives.
		                 tell(formatText(guild_lang["skillContent4"], answer.read<"c">()));
		                 the<GuildController>().membership.ask();
	                 }});
}

} // namespace mirevale::guild
