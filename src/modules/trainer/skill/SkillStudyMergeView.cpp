#include "modules/trainer/skill/SkillStudyMergeView.h"

#include "config/SkillCompCost.h"
#include "modules/trainer/skill/SkillController.h"
#include "player/GoodsUtils.h"
#include "player/RoleEvents.h"
#include "ui/AudioManager.h"
#include "ui/ColorUtils.h"
#include "ui/Money.h"
#include "ui/lightBurst.h"
#include "ui/tell.h"

namespace mirevale::skill {

SkillStudyMergeView::SkillStudyMergeView()
    : InscriptionTab("skill/layout/studyMergeView.xml") {
	UITools::initButton(find("mergeBtn"), [this] {
		// Who presses on and on hasn't seen yet which ones come next.
		if (!hurry()) merge();
	});
	listen(GlobalEventType::COIN_AND_GOLD_UPDATE, [this] { showOutcome(); });
}

void SkillStudyMergeView::merge() {
	the<SkillController>().study.order(
	    {.message = orderFor(14004, selection), .answered = [this, given = selection](MessageReader& answer) {
		     if (!granted(answer, {UITools::Coins, UITools::Diamonds})) return;
		     auto [made, chips] = answer.read<"ii">();
		     the<SkillController>().setChips(chips);
		     if (made == 0) return;
		     // Others may have taken their places since.
		     if (visibleOnScreen() && selection == given)
			     celebrate(made);
		     else
			     tell({GoodsUtils::gained(made, 1)});
	     }});
}

void SkillStudyMergeView::showOutcome() {
	auto result = find<GoodsItem>("result");
	result->setEmpty();
	result->setPicture("commonUI/newres/question.png");
	result->setGoodsColor(level);
	find<Label>("note")->setText(fmt::format("放入5张{}级铭文，合成1张{}级铭文", level, level + 1));
	Price(Config::SkillCompCost[level + 1].cost_coin, Money::Kind::Coins).show(*find<Money>("price"));
}

void SkillStudyMergeView::celebrate(int made) {
	gather();
	auto flying = find("flying");
	find("note")->after(flight + 1.2, [made] { tell({GoodsUtils::gained(made, 1)}); });
	flying->after(flight, [this, made, flying = flying.get()] {
		lightBurst(*flying, middle(), 2);
		the<AudioManager>().playEffect("sounds/pet_compose.ogg");
		auto cell = make<GoodsItem>();
		cell->setBaseGoodsInfo(made);
		cell->setPosition(middle());
		cell->setScale(0.6f);
		cell->run(sequence(eased(Ease::SineOut, together(moveBy(0.5, {0, 120}), scaleTo(0.5, 1.6f))), delay(0.6),
		                   fadeOut(0.2), removeSelf()));
		flying->add(cell);
	});
}

} // namespace mirevale::skill
