#include "modules/pets/guardian/GuardianView.h"

#include "config/Skill.h"
#include "modules/pets/guardian/GuardianDetailView.h"
#include "modules/pets/guardian/GuardianSelectView.h"
#include "modules/pets/pet/PetView.h"
#include "player/FashionUtils.h"
#include "player/GoodsUtils.h"
#include "player/GuardianController.h"
#include "player/RoleController.h"
#include "ui/ColorUtils.h"
#include "ui/Features.h"
#include "ui/Marks.h"
#include "ui/PowerCounter.h"

namespace mirevale::guardian {

GuardianView::GuardianView()
    : ScreenView("guardian/guardianView.xml", {.tab = 3, .bar = ScreenFrame::None})
    , bar(find<PetBar>("bar"))
    , figure(find<GuardianFigure>("figure")) {
	constexpr int formation = 9;
	onTap("changeBtn", [] { open<GuardianSelectView>(GuardianSelectView::ToFight); });
	for (auto button : {"growBtn", "touch"}) onTap(button, [] { open<GuardianDetailView>(0); });
	onTap("formationBtn", [] { the<Features>().open("pet", formation); });
	onTap("role", [] { the<Features>().open("pet", pet::PetView::Role); });
	showMark(*find("role"), "trainer", {.scale = 0.8f});
	shows(the<GuardianController>().guardians, [this](const GuardianTeam& now) {
		if (const auto* fighting = now.fighting()) show(*fighting);
	});
}

void GuardianView::onEnter() {
	ScreenView::onEnter();
	bar->select(PetBar::Guardian);
	if (const auto* role = mainRole())
		find<Picture>("roleIcon")->setPath(FashionUtils::getIconByType(role->fashion_type, role->job));
}

void GuardianView::show(const GuardianVo& guardian) {
	figure->setInfo(guardian);
	setText("name", guardian.name);
	find<Label>("name")->setColor(ColorUtils::getRgbaColor(guardian.color));
	setText("level", fmt::format("Lv.{}", guardian.level));
	auto power = find<PowerCounter>("power");
	if (std::exchange(shown, guardian.key) != guardian.key) power->reset();
	power->show(guardian.fight_num);
	for (int star = 1; star <= 7; ++star)
		find(fmt::format("star{}", star))->setOpacity(star <= guardian.star_lv ? 255 : 50);
	setText("skill", guardian.skill_list.empty() ? "无" : Config::Skill[guardian.skill_list[0]].name);
	for (size_t i = 0; i < 12; ++i) {
		auto row = find(fmt::format("row{}", i + 1));
		row->setVisible(i < guardian.attr_list.size());
		if (!row->visible()) continue;
		auto [code, num] = guardian.attr_list[i];
		row->find<Label>("prop")->setText(std::string(GoodsUtils::GoodsPropArr[code]));
		row->find<Label>("value")->setText(std::to_string(num));
	}
}

} // namespace mirevale::guardian
