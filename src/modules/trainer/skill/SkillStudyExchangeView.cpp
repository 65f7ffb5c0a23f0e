#include "modules/trainer/skill/SkillStudyExchangeView.h"

#include "language/formatText.h"
#include "modules/trainer/skill/SkillController.h"
#include "modules/trainer/skill/SkillUtils.h"
#include "modules/trainer/skill/skill_lang.h"
#include "pieces/GoodsUseView.h"
#include "player/GoodsUtils.h"
#include "ui/AudioManager.h"
#include "ui/ColorUtils.h"
#include "ui/CustomTabbar.h"
#include "ui/lightBurst.h"
#include "ui/showCost.h"
#include "ui/tell.h"

namespace mirevale::skill {

SkillStudyExchangeView::SkillStudyExchangeView()
    : StudyTab("skill/layout/studyExchangeView.xml")
    , rows(find<ScrollView>("list"), "skill/layout/studyExchangeItem.xml", {.gap = {0, 8}})
    , count(find<Label>("count")) {
	find<CustomTabbar>("levels")->setCallback([this](int tab) {
		level = tab + 1;
		updateScrollView();
		find<ScrollView>("list")->scrollToStart();
	});
	auto look = [this] { return visibleOnScreen(); };
	keep(the<SkillController>().study.watch(look, [this](const StudyInfo&) { updateScrollView(); }));
	// The marks of what is learned already.
	keep(the<SkillController>().library.watch(look, [this](const SkillLibrary&) { updateScrollView(); }));
}

void SkillStudyExchangeView::onEnter() { updateScrollView(); }

void SkillStudyExchangeView::exchange(int skill) {
	the<SkillController>().study.order({.message = MessageWriter(14006).write<"i">(skill),
	                                    .done =
	                                        [this, skill](MessageReader& answer) {
		                                        the<SkillController>().setChips(answer.read<"i">());
		                                        celebrate(skill);
	                                        },
	                                    .refused =
	                                        [](int code) {
		                                        constexpr int noChips = 2;
		                                        code == noChips ? refuse(skill_lang["content23"])
		                                                        : the<SkillController>().study.refuse(code);
	                                        }});
}

void SkillStudyExchangeView::celebrate(int skill) {
	auto found = std::ranges::find(skills, skill);
	auto* row = found == skills.end() ? nullptr : rows.row(static_cast<size_t>(found - skills.begin()));
	if (!row || !visibleOnScreen()) return tell({GoodsUtils::gained(inscriptionOf(skill), 1)});
	lightBurst(*row, row->find("cell")->position(), 0.8f);
	row->find<GoodsItem>("cell")->showLoadEff();
	the<AudioManager>().playEffect("sounds/ui_card_get.ogg");
}

void SkillStudyExchangeView::updateScrollView() {
	count.update();
	skills = getAllInscription(level);
	constexpr size_t perTick = 6;
	rows.show(
	    skills.size(), [this](Node& row, size_t i) { fill(row, skills[i]); }, perTick);
}

void SkillStudyExchangeView::fill(Node& row, int skill) {
	const auto& controller = the<SkillController>();
	int inscription = inscriptionOf(skill), price = Config::Skill[skill].consume;
	const auto& goods = Config::Goods[inscription];
	auto list = find("list");
	auto cell = row.find<GoodsItem>("cell");
	cell->setBaseGoodsInfo(inscription);
	UITools::initListTap(cell, list, [inscription] { the<GoodsUseView>().updateReadOnlyView(inscription); });
	row.find("learned")->setVisible(controller.skills().isLearned(inscription));
	auto name = row.find<Label>("name");
	name->setText(goods.goods_name);
	name->setColor(ColorUtils::qualityColor(goods.color));
	row.find<Label>("desc")->setText(Config::Skill[skill].desc);
	showCost(*row.find<Label>("price"), formatText(skill_lang["content11"], price),
	         controller.study.orEmpty().chips >= price, Palette::Gold);
	UITools::initListTap(row.find("exchangeBtn"), list, [this, skill] { exchange(skill); });
}

} // namespace mirevale::skill
