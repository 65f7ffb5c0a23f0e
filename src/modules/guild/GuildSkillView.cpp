/*
 * Shows the guild's skills, the attributes gained from them and the level of the college, and asks
 * before a skill is learnt or the college raised. Opening forgets the levels seen before, draws
 * the stored model and requests the list. Later events redraw the header or the skills and compare
 * the new levels with the remembered ones, so a rise is celebrated with light and sound. The
 * confirmed alerts send requests and leave the model alone.
 */
#include "modules/guild/GuildSkillView.h"

#include "common/Alert.h"
#include "common/AudioManager.h"
#include "common/ColorUtils.h"
#include "common/lightBurst.h"
#include "language/Texts.h"
#include "modules/guild/GuildController.h"

namespace mirevale::guild {

using ColorUtils::formatRichText;

namespace {

/// The attributes by the number of their label, as figure_lang has them, and their key.
constexpr std::pair<int, int> attributes[] = {{5, 7},   {6, 8},  {7, 13},  {8, 14}, {9, 10},
                                              {10, 11}, {11, 9}, {12, 12}, {13, 15}};

// skillLv is the level to be learnt next, so a value above 1 means that the skill is already
// known.
std::string_view verbOf(const GuildSkillVo& skill) {
	return guild_lang[skill.skillLv > 1 ? "skillContent1" : "skillContent1_1"];
}

} // namespace

GuildSkillView::GuildSkillView()
    : ScreenView("guild/guildSkill.xml", {.tab = 1})
    , rows(find<ScrollView>("skills"), "guild/guildSkillItem.xml", {.gap = {0, 8}}) {
	onTap("collegeBtn", [this] { askCollege(); });
	listen(GuildEventType::GUILD_VIEW, [this] { showHeader(); });
	listen(GuildEventType::GUILD_SKILL_LIST, [this] {
		if (isShown()) showSkills();
	});
}

void GuildSkillView::onEnter() {
	ScreenView::onEnter();
	// Cleared before the first drawing, or levels remembered from an earlier visit could pass for
	// a rise now.
	levels.clear();
	college = 0;
	showHeader();
	showSkills();
	the<GuildController>().request18020();
}

void GuildSkillView::showHeader() {
	const auto& model = the<GuildController>().model;
	setText("build", std::to_string(model.ownBuild));
	const int now = model.guildVo ? model.guildVo->guildSkillLv : 0;
	setText("college", formatText(guild_lang["content19"], now));
	// The new level is stored even while the screen is hidden; just the light and the sound need
	// it to be shown.
	if (const int former = std::exchange(college, now); former > 0 && former < now && isShown()) {
		auto label = find("college");
		lightBurst(*label, {label->size().width / 2, label->size().height / 2});
		the<AudioManager>().playEffect("sounds/ui_equip_rankup.ogg");
	}
}

void GuildSkillView::showSkills() {
	const auto& model = the<GuildController>().model;
	const auto& skills = model.skillList;
	constexpr size_t summaries = 4;
	// The list holds the next level, so a skillLv of 5 reads Lv.4 here and Lv.5 in its row below.
	// Labels beyond the end of the list are emptied.
	for (size_t i = 0; i < summaries; ++i)
		setText(fmt::format("skill{}", i + 1),
		        i < skills.size() ? fmt::format("{} (Lv.{})", skills[i].skillName, skills[i].skillLv - 1) : "");
	int line = 0;
	// The panes are filled in the array's order: the first pair, 5 and 7, puts the label content5
	// and the gain stored under key 7 into gain1. A key without a gain shows 0.
	for (auto [label, key] : attributes) {
		auto pane = find(fmt::format("gain{}", ++line));
		pane->find<Label>("label")->setText(std::string(figure_lang["content" + std::to_string(label)]));
		auto gain = model.my_skill_list.find(key);
		pane->find<Label>("value")->setText(std::to_string(gain == model.my_skill_list.end() ? 0 : gain->second));
	}
	rows.show(skills.size(), [&](Node& row, size_t i) {
		// A copy, since the tap handler runs later, when the model's list may have changed.
		const GuildSkillVo skill = skills[i];
		row.find<Label>("name")->setText(fmt::format("{} (Lv.{})(下一级)", skill.skillName, skill.skillLv));
		row.find<Label>("text")->setText(skill.skillDes);
		constexpr int pictures = 4;
		// Ids above 4 share the fourth picture, and ids below 1 the first.
		row.find<Picture>("icon")->setPath(
		    fmt::format("guild/res/skill_{}.png", std::clamp(skill.skillId, 1, pictures)));
		auto button = row.find<Button>("learnBtn");
		button->setTitle(std::string(verbOf(skill)));
		UITools::initListTap(button, find("skills"), [this, skill] { ask(skill); });
		// Looked up before the level is stored below: 4 then 5 lights the row, while a skill seen
		// for the first time or at the same level does not.
		auto former = levels.find(skill.skillId);
		if (former != levels.end() && former->second < skill.skillLv) {
			lightBurst(row, row.find("icon")->position());
			the<AudioManager>().playEffect("sounds/ui_equip_rankup.ogg");
		}
		levels[skill.skillId] = skill.skillLv;
	});
}

void GuildSkillView::ask(const GuildSkillVo& skill) {
	constexpr int size = 20;
	Alert::getInstance().showAlert(
	    {.lines = {formatRichText(3, skill.skillDes, 22),
	               formatRichText(2, formatText(guild_lang["skillContent3_1"], skill.needBuild, skill.needGold), size),
	               formatRichText(2, formatText(guild_lang["skillContent3_2"], skill.needLv), size)},
	     .title = formatText(guild_lang["skillContent2"], skill.skillName),
	     .confirm = [id = skill.skillId] { the<GuildController>().request18018(id); },
	     .confirmLabel = std::string(verbOf(skill))});
}

void GuildSkillView::askCollege() {
	auto& controller = the<GuildController>();
	const auto& [cost, guild] = std::tie(controller.model.collegeCost, controller.model.guildVo);
	// Both the cost and the guild's money appear in the question, so it waits until both are
	// known.
	if (!cost || !guild) return;
	auto words = [](const char* key) { return formatRichText(1, guild_lang[key], 20); };
	Alert::getInstance().showAlert(
	    {.lines = {words("skillContent5_1") + formatRichText(2, *cost, 20) + words("skillContent5_2"),
	               words("skillContent5_3") + formatRichText(2, guild->guildMoney, 20)},
	     .confirm = [&controller, price = *cost] { controller.request18019(price); }});
}

} // namespace mirevale::guild
