#include "modules/trainer/skill/SkillRaisedView.h"

#include "modules/trainer/skill/SkillUtils.h"
#include "pieces/PetItem.h"
#include "ui/AudioManager.h"
#include "ui/ColorUtils.h"
#include "ui/lightBurst.h"

namespace mirevale::skill {

SkillRaisedView::SkillRaisedView()
    : PopupView("skill/skillRaised.xml") {
	root->onTouch([this](Node&, TouchPhase phase, Touch&) {
		if (phase == TouchPhase::Began) onExit();
	});
}

void SkillRaisedView::setInfo(int skill) {
	former = skill;
	const auto& row = Config::Skill[getNextSkill(skill)];
	find<PetItem>("cell")->setSkill(skill);
	auto name = find<Label>("name");
	name->setText(fmt::format("{} · {}级", row.name, row.grade()));
	name->setColor(ColorUtils::getRgbaColor(row.grade()));
	setText("desc", row.desc);
}

void SkillRaisedView::onEnter() {
	PopupView::onEnter();
	auto cell = find<PetItem>("cell");
	auto texts = find("texts");
	auto shine = find("shine");
	for (auto& node : {Ref<Node>(cell), texts, shine}) node->stopActions();
	texts->setOpacity(0);
	shine->run(forever(rotateBy(4, 180)));
	constexpr double charging = 0.35, shown = 1.3;
	constexpr float large = 1.8f;
	cell->setScale(large);
	cell->run(sequence(eased(Ease::SineIn, scaleTo(charging, large * 0.8f)), call([this, cell = cell.get()] {
		                   cell->setSkill(getNextSkill(former));
		                   lightBurst(*cell->parent(), cell->position(), 3);
		                   the<AudioManager>().playEffect("sounds/ui_equip_rankup.ogg");
	                   }),
	                   eased(Ease::SineOut, scaleTo(0.12, large * 1.25f)), scaleTo(0.1, large)));
	texts->run(sequence(delay(charging), fadeIn(0.15), delay(shown), call([this] { onExit(); })));
}

} // namespace mirevale::skill
