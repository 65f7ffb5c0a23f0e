#include "modules/challenges/teamBattle/PandemoniumView.h"

#include "engine/scene/Label.h"
#include "modules/challenges/teamBattle/PandemoniumResult.h"
#include "modules/challenges/teamBattle/PandemoniumTeam.h"
#include "modules/challenges/teamBattle/teamBattle_lang.h"
#include "ui/countDown.h"
#include "ui/tell.h"

#include <cmath>

namespace mirevale::teamBattle {

PandemoniumView::PandemoniumView()
    : ScreenView("teamBattle/Pandemonium.xml", {.tab = 1})
    , battle(25001, teamBattle_lang, "error")
    , rounds(find<ScrollView>("rounds"), [this] { return make<PandemoniumResultItem>(find("rounds")); }) {
	root->add(clock);
	onTap("leftBtn", [this] { join(); });
	onTap("rightBtn", [this] { act(); });
	onTap("allBtn", [this] { open<PandemoniumResult>(battle.orEmpty().team_id, false); });
	onTap("ownBtn", [this] { open<PandemoniumResult>(battle.orEmpty().team_id, true); });
	shows(battle, [this](const BattleVo& now) { show(now); });
}

void PandemoniumView::onEnter() {
	// What went on at an earlier visit is over.
	battle.forget();
	fought = false;
	find("prepare")->setVisible(false);
	find("battle")->setVisible(false);
	ScreenView::onEnter();
}

void PandemoniumView::onExit() {
	clock->stopActions();
	stopCountDown(*find("start"));
	ScreenView::onExit();
}

void PandemoniumView::show(const BattleVo& now) {
	clock->stopActions();
	showCount(0);
	const bool prepares = now.times > 0;
	find("prepare")->setVisible(prepares);
	find("battle")->setVisible(!prepares);
	if (std::exchange(fought, !prepares && now.team_id != 0) && prepares) tell(teamBattle_lang["ended"]);
	if (!prepares) return showRound(now);
	showPlace(now);
	countDown(*find<Label>("start"), now.times, {.onEnd = [this] { battle.ask(); }});
	clock->after(20, [this] { battle.ask(); });
}

void PandemoniumView::showPlace(const BattleVo& now) {
	const bool leads = now.is_leader == 1, alone = now.state == BattleVo::Alone,
	           searches = now.state == BattleVo::Searching;
	auto show = [this](const char* name, const char* key) {
		auto button = find<Button>(name);
		button->setVisible(key != nullptr);
		if (key) button->setTitle(std::string(teamBattle_lang[key]));
	};
	show("leftBtn", alone ? "content3" : nullptr);
	show("rightBtn", alone      ? "content4"
	                 : leads    ? (searches ? nullptr : "content7")
	                 : searches ? "content5"
	                            : "content6");
	const char* info = alone      ? nullptr
	                   : searches ? (leads ? "content15" : "content8")
	                   : leads    ? "content10"
	                              : "content9";
	setText("info", info ? std::string(teamBattle_lang[info]) : "");
	// One button stands in the middle.
	const float middle = find("prepare")->size().width / 2;
	find("rightBtn")->setPosition(alone ? middle + 130 : middle, find("leftBtn")->position().y);
	find("leftBtn")->setPosition(middle - 130, find("leftBtn")->position().y);
}

void PandemoniumView::showRound(const BattleVo& now) {
	const bool pairs = now.round <= 0;
	setText("round",
	        pairs ? std::string(teamBattle_lang["content16"]) : formatText(teamBattle_lang["content14"], now.round));
	find("waits")->setVisible(now.rounds.empty());
	find("stranger")->setVisible(now.team_id == 0);
	// While teams are paired the whole wait is told, in a round only its end.
	constexpr int wait = 20, told = 10;
	auto secondsLeft = [this] { return static_cast<int>(std::lround(next)); };
	if (pairs ? secondsLeft() <= 0 : now.rounds != seen) {
		next = pairs ? wait : wait + 1;
		seen = now.rounds;
		rounds.show(seen.size(),
		            [&](PandemoniumResultItem& row, size_t place) { row.playAnimate(seen[place], now.team_id); });
	}
	// The next round may be a little late.
	constexpr double late = 2;
	if (secondsLeft() <= 0) return void(clock->after(late, [this] { battle.ask(); }));
	clock->every(
	    1,
	    [=, this] {
		    const int left = secondsLeft();
		    if (left <= 0) {
			    clock->stopActions();
			    showCount(0);
			    return battle.ask();
		    }
		    showCount(pairs || left <= told ? left : 0);
	    },
	    true);
}

void PandemoniumView::showCount(int left) {
	auto count = find<Label>("count");
	count->setText(left > 0 ? std::to_string(left) : "");
	if (left > 0) count->run(sequence(scaleTo(0.1, 0.8f), scaleTo(0.2, 1.15f), scaleTo(0.1, 1)));
}

void PandemoniumView::join() {
	battle.order({.message = MessageWriter(25002), .done = [] { tell(teamBattle_lang.list("error")[success]); }});
}

void PandemoniumView::act() {
	if (!battle) return;
	switch (battle->state) {
	case BattleVo::Alone:
		return void(battle.order({.message = MessageWriter(25004), .question = [](const BattleVo&) {
			                          return AlertRequest{.content = std::string(teamBattle_lang["content17"])};
		                          }}));
	case BattleVo::Searching:
		return void(battle.order({.message = MessageWriter(25003)}));
	default:
		if (battle->is_leader == 1)
			open<PandemoniumTeam>(battle->team_id, true);
		else
			battle.order({.message = MessageWriter(25005)});
	}
}

} // namespace mirevale::teamBattle
