#include "modules/pets/pet/PetSkillSelectView.h"

#include "config/Skill.h"
#include "engine/ui/CheckBox.h"
#include "modules/pets/pet/PetLoadout.h"
#include "pieces/PetItem.h"
#include "player/PetUtils.h"
#include "player/levels.h"
#include "player/pet_lang.h"
#include "ui/ColorUtils.h"

namespace mirevale::pet {

PetSkillSelectView::PetSkillSelectView()
    : ScreenView("pet/petSkillSelect.xml", {.tab = 3})
    , rows(find<ScrollView>("list"), "pet/petSkillSelectItem.xml", {.gap = {0, 8}}) {
	onTap("okBtn", [this] {
		// Nobody gives up skills that can't be seen yet.
		if (!the<PetController>().model.skillsOf(info.key)) return;
		the<PetController>().takeSkills(info.key, chosen, [](bool agreed, bool here) {
			if (agreed && here) back();
		});
	});
	keep(the<PetController>().skills.watch([this] { return isShown(); },
	                                       [this](const auto&) {
		                                       // A late answer or a refusal takes back no ticks.
		                                       loadoutOf(info.key) == taken ? refresh() : setInfo(info);
	                                       }));
}

void PetSkillSelectView::setInfo(const PetVo& pet) {
	info = pet;
	chosen = taken = loadoutOf(pet.key);
	refresh();
}

void PetSkillSelectView::onEnter() {
	ScreenView::onEnter();
	find<ScrollView>("list")->scrollToStart();
	setText("title", std::string(pet_lang.list("skill_content")[info.pet_type]));
	the<PetController>().askForSkills(info.key);
}

void PetSkillSelectView::refresh() {
	const auto* known = the<PetController>().model.skillsOf(info.key);
	const auto skills = known ? *known : std::vector<PetSkill>();
	int places = openSkillPlaces(info.pet_lv);
	bool full = std::ssize(chosen) >= places;
	setText("count", fmt::format("出战技能 {}/{}", chosen.size(), places));
	rows.show(skills.size(), [&](Node& row, size_t i) {
		const auto& skill = Config::Skill[skills[i].skill_id];
		row.find<PetItem>("cell")->setSkill(skill.id);
		auto name = row.find<Label>("name");
		name->setText(skill.name);
		name->setColor(ColorUtils::getRgbaColor(PetUtils::starColor(skills[i].skill_lv)));
		row.find<Label>("mp")->setText(fmt::format("MP：{}", skill.mp));
		row.find<Label>("desc")->setText(skill.desc);

		bool learned = skills[i].skill_sign != PetSkill::NotLearned;
		bool ticked = std::ranges::find(chosen, skill.id) != chosen.end();
		row.find("notLearned")->setVisible(!learned);
		row.find<Label>("notLearnedText")
		    ->setText(skill.lv > ownLevel() ? fmt::format("{}级学习", skill.lv) : "未学习");
		row.find("full")->setVisible(learned && !ticked && full);
		auto box = row.find<CheckBox>("box");
		box->setVisible(learned && (ticked || !full));
		box->setChecked(ticked);
		box->onChange([this, id = skill.id](bool now) { tick(id, now); });
	});
}

void PetSkillSelectView::tick(int skill, bool ticked) {
	std::erase(chosen, skill);
	if (ticked) chosen.push_back(skill);
	refresh();
}

} // namespace mirevale::pet
