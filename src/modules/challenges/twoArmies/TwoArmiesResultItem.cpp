#include "modules/challenges/twoArmies/TwoArmiesResultItem.h"

#include "engine/base/Random.h"
#include "engine/scene/Label.h"
#include "engine/scene/Picture.h"
#include "engine/ui/Layouts.h"
#include "modules/challenges/twoArmies/TwoArmiesController.h"
#include "modules/challenges/twoArmies/twoArmies_lang.h"
#include "player/RoleController.h"
#include "ui/AudioManager.h"
#include "ui/ColorUtils.h"
#include "ui/UITools.h"
#include "ui/fillWith.h"
#include "ui/lightBurst.h"

namespace mirevale::twoArmies {

namespace {

constexpr const char *names[] = {"name1Lbl", "name2Lbl"}, *signs[] = {"signImg1", "signImg2"};
constexpr float home[] = {146, 348};

} // namespace

DuelCourse getUtilVo(const DuelVo& duel) {
	const auto& [first, second] = duel.sides;
	const int less = std::min(first.loss(), second.loss()), more = std::max(first.loss(), second.loss());
	constexpr int clear = 5;
	if (more > 0 && (less <= 0 || more / less >= clear)) return {{{first.blood12Per}, {second.blood12Per}}};

	auto& chance = the<Random>();
	auto course = [](const DuelVo::Side& side, int early, int late) {
		const int one = side.blood1Per - early * side.loss() / 100;
		return std::vector{one, one - late * (one - side.blood12Per) / 100, side.blood12Per};
	};
	// One side loses little at first, the other much.
	const int early = chance.between(10, 30), late = chance.between(40, 60);
	return {{course(first, early, late), course(second, chance.between(40, 60), chance.between(10, 30))}};
}

TwoArmiesResultItem::TwoArmiesResultItem(const Ref<Node>& list) {
	fillWith(*this, loadLayout("twoArmies/resultItem.xml"));
	UITools::initListTap(find("viewBtn"), list, [this] { the<TwoArmiesController>().viewFightLog(duel); });
}

void TwoArmiesResultItem::showSides(const int* blood) {
	for (size_t side : {0, 1}) {
		auto name = find<Label>(names[side]);
		name->stopActions();
		name->setPosition(home[side], name->position().y);
		name->setText(blood ? formatText(twoArmies_lang["side"], duel.sides[side].name, blood[side])
		                    : duel.sides[side].name);
		name->setColor(ColorUtils::getRgbaColor(side == 0 ? Palette::Green : Palette::Blue));
	}
}

void TwoArmiesResultItem::take(const DuelVo& newDuel, int ownArmy) {
	stopActions();
	duel = newDuel;
	own.reset();
	const auto* role = mainRole();
	for (size_t side : {0, 1})
		if (role && duel.sides[side].name == role->name && duel.sides[side].army == ownArmy) own = side;
	find<Picture>("row")->setPath(own ? "commonUI/panel/row_selected.png" : "commonUI/panel/row.png");
}

void TwoArmiesResultItem::showResultView(bool shown) {
	const bool firstWon = duel.sides[0].result == 1;
	for (size_t side : {0, 1}) {
		find(signs[side])->setVisible(shown);
		find<Picture>(signs[side])
		    ->setPath(firstWon == (side == 0) ? "teambattle/res/win.png" : "teambattle/res/lose.png");
	}
	find("vsPic")->setVisible(shown);
	find<Button>("viewBtn")->setBright(duel.hasReport());
	find("fight")->removeChildren();
}

void TwoArmiesResultItem::updateView(const DuelVo& newDuel) {
	take(newDuel, 0);
	showSides(nullptr);
	showResultView(true);
}

void TwoArmiesResultItem::updateView(const DuelVo& newDuel, int ownArmy) {
	take(newDuel, ownArmy);
	const int after[] = {duel.sides[0].blood12Per, duel.sides[1].blood12Per};
	showSides(after);
	showResultView(true);
}

void TwoArmiesResultItem::playEffect(const DuelVo& newDuel, int ownArmy, std::function<void()> onEnd) {
	take(newDuel, ownArmy);
	const int before[] = {duel.sides[0].blood1Per, duel.sides[1].blood1Per};
	showSides(before);
	showResultView(false);
	auto clash = UITools::createAnimate("eff_normal_def_1", "eff_normal_def_1_", 1, 5, {.delay = 0.1, .forever = true});
	clash->setScale(0.8f);
	find("fight")->add(clash);
	playStep(getUtilVo(duel), 0, std::move(onEnd));
}

void TwoArmiesResultItem::playStep(DuelCourse course, size_t step, std::function<void()> onEnd) {
	constexpr float swing = 24;
	for (size_t side : {0, 1}) {
		const float way = side == 0 ? -swing : swing;
		find(names[side])->run(sequence(delay(0.3), moveBy(0.3, {way, 0}), moveBy(0.3, {-way, 0})));
	}
	after(course.decisive() ? 3 : 1, [this, course, step, onEnd] {
		const int blood[] = {course.sides[0][step], course.sides[1][step]};
		showSides(blood);
		if (step + 1 < course.sides[0].size()) return playStep(course, step + 1, onEnd);
		showResultView(true);
		for (const char* sign : signs) {
			find(sign)->setScale(1.5f);
			find(sign)->run(scaleTo(0.25, 0.62f));
		}
		if (own && duel.sides[*own].result == 1) {
			lightBurst(*this, find(signs[*own])->position(), 1.2f);
			the<AudioManager>().playEffect("sounds/ui_card_get.ogg");
		}
		if (onEnd) onEnd();
	});
}

} // namespace mirevale::twoArmies
