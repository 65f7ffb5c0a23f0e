/*
 * Draws one of two panels from the state in BattleController: the preparation while times is above
 * 0, the rounds otherwise. Buttons and timers only send requests; the reply fires BATTLE_STATE,
 * setInfo draws again and sets the next timer, and so the screen keeps itself up to date. The
 * waiting hangs on clock, which is stopped before each drawing and on leaving, so that timers
 * don't pile up.
 */
#include "modules/teamBattle/PandemoniumView.h"

#include "common/Alert.h"
#include "common/countDown.h"
#include "common/tell.h"
#include "engine/scene/Label.h"
#include "language/Texts.h"
#include "modules/teamBattle/BattleController.h"
#include "modules/teamBattle/BattleEvents.h"

namespace mirevale::teamBattle {

namespace {

BattleController& battles() { return the<BattleController>(); }
// Refers to the live model, which each 25001 reply overwrites, so the tap handlers see the latest
// state.
const BattleVo& state() { return battles().model.state; }

} // namespace

PandemoniumView::PandemoniumView()
    : ScreenView("teambattle/Pandemonium.xml", {.tab = 1})
    , rounds(find<ScrollView>("rounds"), [this] { return make<PandemoniumResultItem>(find("rounds")); })
    , clock(make<Node>()) {
	root->add(clock);
	onTap("leftBtn", [this] { left(); });
	onTap("rightBtn", [this] { right(); });
	onTap("allBtn", [] { battles().openPandemoniumResult(false); });
	onTap("ownBtn", [] { battles().openPandemoniumResult(true); });
	listen(BATTLE_STATE, [this] {
		// A reply can arrive after onExit, and drawing it would start the clock again for a screen
		// that has been left.
		if (isShown()) setInfo();
	});
}

void PandemoniumView::onEnter() {
	ScreenView::onEnter();
	find("prepare")->setVisible(false);
	find("battle")->setVisible(false);
	// A state from an earlier visit is drawn at once, and the reply to the request below replaces
	// it. Before the first state both panels stay hidden.
	if (battles().model.known) setInfo();
	battles().request25001();
}

void PandemoniumView::onExit() {
	clock->stopActions();
	stopCountDown(*find("start"));
	ScreenView::onExit();
}

void PandemoniumView::setInfo() {
	clock->stopActions();
	showCount(0);
	const bool prepares = state().times > 0;
	find("prepare")->setVisible(prepares);
	find("battle")->setVisible(!prepares);
	// Tells the end once, when a fight with the own team gives way to preparation. The exchange
	// has to stand first, or it would be skipped during fights and fought never set. After a
	// drawing with times 0 and team 7, times 300 gives the message and clears the flag; the next
	// drawing is silent.
	if (std::exchange(fought, !prepares && state().team_id != 0) && prepares) tell(battle_lang["ended"]);
	if (prepares) {
		showPlace();
		countDown(*find<Label>("start"), state().times, {.onEnd = [] { battles().request25001(); }});
		// Fires once; the reply draws the screen and sets it again. That way a changed team shows
		// before the countdown ends.
		clock->after(20, [] { battles().request25001(); });
	} else {
		showRound();
	}
}

void PandemoniumView::showPlace() {
	const bool leads = state().is_leader == 1, alone = state().state == BattleVo::Alone,
	           searches = state().state == BattleVo::Searching;
	auto show = [this](const char* name, const char* key) {
		auto button = find<Button>(name);
		button->setVisible(key != nullptr);
		if (key) button->setTitle(std::string(battle_lang[key]));
	};
	// A null key hides the button. Joining by chance is offered only to a player without a team or
	// search.
	show("leftBtn", alone ? "content3" : nullptr);
	show("rightBtn", alone      ? "content4"
	                 : leads    ? (searches ? nullptr : "content7")
	                 : searches ? "content5"
	                            : "content6");
	const char* info = alone      ? nullptr
	                   : searches ? (leads ? "content15" : "content8")
	                   : leads    ? "content10"
	                              : "content9";
	setText("info", info ? std::string(battle_lang[info]) : "");
	// One button stands in the middle.
	const float middle = find("prepare")->size().width / 2;
	// With a panel 600 wide, the two buttons stand at 170 and 430, and a single right one at 300.
	// The right one borrows the left one's height, so both stay level.
	find("rightBtn")->setPosition(alone ? middle + 130 : middle, find("leftBtn")->position().y);
	find("leftBtn")->setPosition(middle - 130, find("leftBtn")->position().y);
}

void PandemoniumView::showRound() {
	// A copy, so that everything drawn here comes from one state.
	const BattleVo now = state();
	const bool pairs = now.round <= 0;
	setText("round", pairs ? std::string(battle_lang["content16"]) : formatText(battle_lang["content14"], now.round));
	find("waits")->setVisible(now.rounds.empty());
	rounds.show(now.rounds.size(), [&](PandemoniumResultItem& row, size_t place) {
		row.playAnimate(now.rounds[place], now.rounds[place].has(now.team_id));
	});
	// While teams are paired the whole wait is told, in a round only its end.
	constexpr int wait = 20, told = 10;
	clock->every(
	    1,
	    [this, pairs, left = wait + 1]() mutable {
		    // The count starts at 21 and falls before it is shown, so the first call gives 20 and
		    // the 21st gives 0, which stops the clock and asks for the next state. In a round the
		    // number stays blank until the eleventh call, where 10 is left.
		    --left;
		    if (left <= 0) {
			    clock->stopActions();
			    showCount(0);
			    return battles().request25001();
		    }
		    showCount(pairs || left <= told ? left : 0);
	    },
	    pairs);
}

void PandemoniumView::showCount(int left) {
	auto count = find<Label>("count");
	count->setText(left > 0 ? std::to_string(left) : "");
	// The pulse takes 0.4 seconds and ends at normal size, well before the next second's number.
	if (left > 0) count->run(sequence(scaleTo(0.1, 0.8f), scaleTo(0.2, 1.15f), scaleTo(0.1, 1)));
}

void PandemoniumView::left() {
	if (state().state == BattleVo::Alone) battles().request25002();
}

void PandemoniumView::right() {
	const bool leads = state().is_leader == 1;
	// The cases must match the labels that showPlace gives the right button. A searching leader
	// needs none here, as the button is hidden then.
	switch (state().state) {
	case BattleVo::Alone:
		return Alert::getInstance().showAlert(
		    {.content = std::string(battle_lang["content17"]), .confirm = [] { battles().request25004(); }});
	case BattleVo::Searching:
		return battles().request25003();
	default:
		leads ? battles().openPandemoniumTeam(state().team_id, true) : battles().request25005();
	}
}

} // namespace mirevale::teamBattle
