#include "modules/skill/SkillDisposeView.h"

#include "common/Alert.h"
#include "common/AudioManager.h"
#include "common/lightBurst.h"
#include "modules/skill/SkillController.h"
#include "modules/skill/SkillEvents.h"

namespace mirevale::skill {

SkillDisposeView::SkillDisposeView()
    : InscriptionTab("skill/layout/studyDisposeView.xml") {
	UITools::initButtonEvent(find("disposeBtn"), [this] {
		given = selection;
		Alert::getInstance().showAlert(
		    {.content = "分解可获得碎片,用于铭文兑换,是否分解?",
		     .confirm = [inscriptions = given] { SkillController::getInstance().decompose(inscriptions); }});
	});
	listen(CHIPS_CHANGED, [this](int more) {
		showOutcome();
		if (more <= 0 || !visibleOnScreen() || selection != given) return;
		gather();
		find("flying")->after(flight, [this] {
			lightBurst(*find("flying"), middle(), 1.6f);
			the<AudioManager>().playEffect("sounds/coin_cat.ogg");
		});
	});
}

void SkillDisposeView::showOutcome() {
	int chips = 0;
	for (int type : selection) chips += Config::Skill[skillOf(type)].chips();
	find<Label>("chips")->setText(chips > 0 ? fmt::format("+{}", chips) : "");
	count.update();
}

} // namespace mirevale::skill
