#include "modules/trainer/skill/SkillLearnView.h"

#include "modules/trainer/skill/SkillController.h"
#include "modules/trainer/skill/SkillUtils.h"
#include "modules/trainer/skill/skill_lang.h"
#include "pieces/GoodsItem.h"
#include "pieces/PetItem.h"
#include "player/BagController.h"
#include "player/BagUtils.h"
#include "player/RoleController.h"
#include "ui/ColorUtils.h"
#include "ui/RichLabel.h"

namespace mirevale::skill {

SkillLearnView::SkillLearnView()
    : PopupView("skill/learnView.xml") {
	onTap("raiseBtn", [this] {
		the<SkillController>().raise(skill);
		onExit();
	});
	shows(the<BagController>().items, [this](const BagModel&) { showCost(); });
}

void SkillLearnView::setInfo(int newSkill) {
	skill = newSkill;
	showSkill(*find("now"), skill);
	showSkill(*find("next"), getNextSkill(skill));
	showCost();
	const auto* role = mainRole();
	int gate = Config::Skill[skill].lv;
	bool isOpen = role && role->level >= gate;
	find("raiseBtn")->setVisible(isOpen);
	find("gate")->setVisible(!isOpen);
	setText("gate", openText(gate));
}

void SkillLearnView::showSkill(const Node& part, int id) {
	const auto& row = Config::Skill[id];
	part.find<PetItem>("cell")->setSkill(id);
	auto name = part.find<Label>("name");
	name->setText(row.name);
	name->setColor(ColorUtils::getRgbaColor(row.grade()));
	part.find<Label>("level")->setText(fmt::format("{}级", row.grade()));
	part.find<Label>("mp")->setText(fmt::format("{}{}", skill_lang["content36"], row.mp));
	part.find<Label>("desc")->setText(row.desc);
}

void SkillLearnView::showCost() {
	int inscription = inscriptionOf(getNextSkill(skill));
	find<GoodsItem>("cost")->setBaseGoodsInfo(inscription);
	int64_t have = BagUtils::getBagGoodsNumByTypeId(inscription);
	constexpr int plain = Palette::White, good = Palette::Green, bad = Palette::Red;
	find<RichLabel>("costText")
	    ->setLabelString(ColorUtils::formatRichText(plain, fmt::format("{}{}（", skill_lang["content35"],
	                                                                   Config::Goods[inscription].goods_name)) +
	                     ColorUtils::formatRichText(have > 0 ? good : bad, fmt::format("1/{}", have)) +
	                     ColorUtils::formatRichText(plain, "）"));
}

} // namespace mirevale::skill
