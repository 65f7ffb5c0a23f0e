#include "modules/trainer/skill/SkillDisposeView.h"

#include "modules/trainer/skill/SkillController.h"
#include "ui/AudioManager.h"
#include "ui/lightBurst.h"

namespace mirevale::skill {

SkillDisposeView::SkillDisposeView()
    : InscriptionTab("skill/layout/studyDisposeView.xml") {
	UITools::initButton(find("disposeBtn"), [this] { dispose(); });
	keep(the<SkillController>().study.watch([this] { return visibleOnScreen(); },
	                                        [this](const StudyInfo&) { showOutcome(); }));
}

void SkillDisposeView::dispose() {
	the<SkillController>().study.order(
	    {.message = orderFor(14005, selection),
	     .question = [](const StudyInfo&) { return AlertRequest{.content = "分解可获得碎片,用于铭文兑换,是否分解?"}; },
	     .answered =
	         [this, given = selection](MessageReader& answer) {
		         if (!granted(answer, {})) return;
		         the<SkillController>().setChips(answer.read<"i">());
		         // Others may have taken their places since.
		         if (visibleOnScreen() && selection == given) celebrate();
	         }});
}

void SkillDisposeView::celebrate() {
	gather();
	find("flying")->after(flight, [this] {
		lightBurst(*find("flying"), middle(), 1.6f);
		the<AudioManager>().playEffect("sounds/coin_cat.ogg");
	});
}

void SkillDisposeView::showOutcome() {
	int chips = 0;
	for (int type : selection) chips += Config::Skill[skillOf(type)].chips();
	find<Label>("chips")->setText(chips > 0 ? fmt::format("+{}", chips) : "");
	count.update();
}

} // namespace mirevale::skill
