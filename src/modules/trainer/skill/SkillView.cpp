#include "modules/trainer/skill/SkillView.h"

#include "modules/trainer/skill/SkillController.h"
#include "modules/trainer/skill/SkillLearnView.h"
#include "modules/trainer/skill/SkillUtils.h"
#include "modules/trainer/skill/skill_lang.h"
#include "pieces/PetItem.h"
#include "player/BagController.h"
#include "player/RoleController.h"
#include "ui/ColorUtils.h"
#include "ui/CustomTabbar.h"
#include "ui/Marks.h"

namespace mirevale::skill {

SkillView::SkillView()
    : ScreenView("skill/skillView.xml", {.tab = 1})
    , rows(find<ScrollView>("list"), "skill/skillItem.xml", {.gap = {0, 8}}) {
	auto tabs = find<CustomTabbar>("tabs");
	for (int tab = 1; tab <= elements; ++tab)
		showMark(*tabs->tab_list()[static_cast<size_t>(tab - 1)], fmt::format("skill.element{}", tab), {.scale = 0.8f});
	tabs->setCallback([this](int tab) {
		element = tab;
		updateView();
		find<ScrollView>("list")->scrollToStart();
		revealMarked(*find("list"));
	});
	onTap("studyBtn", [] { the<SkillController>().openStudyView(); });
	shows(the<SkillController>().library, [this](const SkillLibrary&) { updateView(); });
	shows(the<BagController>().items, [this](const BagModel&) { updateView(); });
}

void SkillView::onEnter() {
	ScreenView::onEnter();
	revealMarked(*find("list"));
}

void SkillView::updateView() {
	const auto& groups = the<SkillController>().skills().elements;
	auto group = groups.find(element);
	const auto skills = group == groups.end() ? std::vector<int>() : group->second;
	rows.show(skills.size(), [&](Node& row, size_t i) { fill(row, skills[i]); });
}

void SkillView::fill(Node& row, int id) {
	const auto& skill = Config::Skill[id];
	const auto* role = mainRole();
	bool isOpen = role && skill.lv <= role->level, highest = skill.grade() >= SkillMaxLevel;
	row.find<PetItem>("cell")->setSkill(id);
	auto name = row.find<Label>("name");
	name->setText(skill.name);
	name->setColor(ColorUtils::getRgbaColor(skill.grade()));
	row.find<Label>("level")->setText(fmt::format("{}级", skill.grade()));
	row.find<Label>("desc")->setText(skill.desc);
	constexpr int bad = Palette::Red, plain = Palette::White;
	auto cost = row.find<Label>("mp");
	cost->setText(isOpen ? fmt::format("{}{}", skill_lang["content36"], skill.mp) : openText(skill.lv));
	cost->setColor(ColorUtils::getRgbaColor(isOpen ? plain : bad));

	row.find("lock")->setVisible(!isOpen && !highest);
	row.find("highest")->setVisible(highest);
	auto raise = row.find("raiseBtn");
	raise->setVisible(isOpen && !highest);
	setMark(*raise, isHaveInscript(id), {.scale = 0.8f});
	UITools::initListTap(raise, find("list"), [id] { open<SkillLearnView>(id); });
}

} // namespace mirevale::skill
