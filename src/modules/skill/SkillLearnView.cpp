#include "modules/skill/SkillLearnView.h"

#include "common/ColorUtils.h"
#include "common/RichLabel.h"
#include "language/Texts.h"
#include "modules/bag/BagController.h"
#include "modules/bag/BagUtils.h"
#include "modules/bag/GoodsItem.h"
#include "modules/pet/PetItem.h"
#include "modules/role/RoleController.h"
#include "modules/skill/SkillController.h"
#include "modules/skill/SkillUtils.h"

namespace mirevale::skill {

SkillLearnView::SkillLearnView()
    : PopupView("skill/learnView.xml") {
	onTap("raiseBtn", [this] {
		the<SkillController>().raise(skill);
		onExit();
	});
	shows(the<bag::BagController>().items, [this](const bag::BagModel&) { showCost(); });
}

void SkillLearnView::setInfo(int newSkill) {
	skill = newSkill;
	showSkill(*find("now"), skill);
	showSkill(*find("next"), getNextSkill(skill));
	showCost();
	const auto* role = role::mainRole();
	int gate = Config::Skill[skill].lv;
	bool isOpen = role && role->level >= gate;
	find("raiseBtn")->setVisible(isOpen);
	find("gate")->setVisible(!isOpen);
	setText("gate", openText(gate));
}

void SkillLearnView::showSkill(const Node& part, int id) {
	const auto& row = Config::Skill[id];
	part.find<pet::PetItem>("cell")->setSkill(id);
	auto name = part.find<Label>("name");
	name->setText(row.name);
	name->setColor(ColorUtils::getRgbaColor(row.grade()));
	part.find<Label>("level")->setText(fmt::format("{}级", row.grade()));
	part.find<Label>("mp")->setText(fmt::format("{}{}", skill_lang["content36"], row.mp));
	part.find<Label>("desc")->setText(row.desc);
}

void SkillLearnView::showCost() {
	int inscription = inscriptionOf(getNextSkill(skill));
	find<bag::GoodsItem>("cost")->setBaseGoodsInfo(inscription);
	int64_t have = bag::BagUtils::getBagGoodsNumByTypeId(inscription);
	constexpr int plain = 1, good = 2, bad = 6;
	find<RichLabel>("costText")
	    ->setLabelString(ColorUtils::formatRichText(plain, fmt::format("{}{}（", skill_lang["content35"],
	                                                                   Config::Goods[inscription].goods_name)) +
	                     ColorUtils::formatRichText(have > 0 ? good : bad, fmt::format("1/{}", have)) +
	                     ColorUtils::formatRichText(plain, "）"));
}

} // namespace mirevale::skill
