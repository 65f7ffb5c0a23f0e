#include "modules/challenges/teamBattle/PandemoniumResultItem.h"

#include "engine/base/Random.h"
#include "engine/scene/Label.h"
#include "engine/scene/Picture.h"
#include "engine/ui/Layouts.h"
#include "language/formatText.h"
#include "modules/challenges/teamBattle/PandemoniumTeam.h"
#include "modules/challenges/teamBattle/teamBattle_lang.h"
#include "ui/AudioManager.h"
#include "ui/ColorUtils.h"
#include "ui/UITools.h"
#include "ui/fillWith.h"
#include "ui/lightBurst.h"

namespace mirevale::teamBattle {

namespace {

constexpr const char *names[] = {"name1", "name2"}, *stamps[] = {"stamp1", "stamp2"};
constexpr float home[] = {176, 404}, close[] = {206, 374}, height = 36;

} // namespace

PandemoniumResultItem::PandemoniumResultItem(const Ref<Node>& list) {
	fillWith(*this, loadLayout("teamBattle/PandemoniumResultItem.xml"));
	for (size_t side : {0, 1})
		UITools::initListTap(find(side == 0 ? "touch1" : "touch2"), list, [this, side] {
			if (round.sides[side].id != 0) open<PandemoniumTeam>(round.sides[side].id);
		});
}

void PandemoniumResultItem::showNames() {
	const bool own = round.has(team);
	stopActions();
	for (size_t side : {0, 1}) {
		const auto& one = round.sides[side];
		auto name = find<Label>(names[side]);
		name->stopActions();
		name->setPosition(home[side], height);
		name->setText(one.id != 0 ? one.name : "轮空");
		name->setColor(ColorUtils::getRgbaColor(one.id == 0 ? Palette::Grey : own ? Palette::Green : Palette::White));
		auto stamp = find<Picture>(stamps[side]);
		stamp->stopActions();
		stamp->setPath(one.result == 0 ? "teambattle/res/lose.png" : "teambattle/res/win.png");
		stamp->setScale(0.8f);
		stamp->setVisible(false);
	}
}

void PandemoniumResultItem::setInfo(const RoundVo& newRound, int newTeam) {
	round = newRound;
	team = newTeam;
	showNames();
	find<Label>("middle")->setText(formatText(teamBattle_lang["content14"], round.round));
	for (size_t side : {0, 1}) find(stamps[side])->setVisible(round.sides[side].id != 0);
}

void PandemoniumResultItem::playAnimate(const RoundVo& newRound, int newTeam) {
	round = newRound;
	team = newTeam;
	showNames();
	find<Label>("middle")->setText(round.isBye() ? "轮空" : "VS");
	if (round.isBye()) {
		for (size_t side : {0, 1})
			if (round.sides[side].id == 0) find<Label>(names[side])->setText("");
		return showResultAnimate();
	}
	for (size_t side : {0, 1}) find(names[side])->run(moveTo(0.25, {close[side], height}));
	after(0.5, [this] { clash(the<Random>().between(4, 9)); });
}

void PandemoniumResultItem::clash(int bumps) {
	if (bumps == 0) {
		for (size_t side : {0, 1}) find(names[side])->run(moveTo(0.15, {home[side], height}));
		return showResultAnimate();
	}
	const auto push = static_cast<float>(the<Random>().between(-50, 50));
	for (size_t side : {0, 1})
		find(names[side])
		    ->run(sequence(moveTo(0.15, {close[side] + push, height}), moveTo(0.15, {close[side], height})));
	after(0.5, [this, bumps] { clash(bumps - 1); });
}

void PandemoniumResultItem::showResultAnimate() {
	for (size_t side : {0, 1}) {
		if (round.sides[side].id == 0) continue;
		auto stamp = find(stamps[side]);
		stamp->setVisible(true);
		stamp->setScale(1.8f);
		stamp->run(sequence(scaleTo(0.15, 1.1f), scaleTo(0.3, 0.8f)));
		if (round.isBye() || round.sides[side].result == 0 || round.sides[side].id != team) continue;
		// The own team has won.
		lightBurst(*this, stamp->position(), 1.2f);
		the<AudioManager>().playEffect("sounds/ui_card_get.ogg");
	}
}

} // namespace mirevale::teamBattle
