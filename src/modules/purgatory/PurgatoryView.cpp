/*
 * Runs the tower's screen: shows one floor at a time and sends the orders to fight, sweep and
 * reset. News of the tower reaches show(), which sets the locks, the countdown and the floor,
 * while arrows and tabs lead to showFloor(). That one records the floor in hellIndex and its
 * difficulty in lastType, and fight() later sends whatever hellIndex holds. The answers to orders
 * go through accepted() before anything else follows from them.
 */
#include "modules/purgatory/PurgatoryView.h"

#include "common/AudioManager.h"
#include "common/ColorUtils.h"
#include "common/Features.h"
#include "common/countDown.h"
#include "common/lightBurst.h"
#include "common/sparkBurst.h"
#include "common/tell.h"
#include "modules/bag/BagController.h"
#include "modules/fight/FightController.h"
#include "modules/purgatory/PurgatoryFastView.h"
#include "modules/purgatory/PurgatoryWords.h"
#include "modules/purgatory/towerRules.h"
#include "modules/role/RoleController.h"

namespace mirevale::purgatory {

namespace {

bool isSenior() { return role::mainRole() && role::mainRole()->vip_level >= seniorVip; }

AlertRequest ask(std::string_view question) {
	return {.content = std::string(PurgatoryWords[question]), .title = std::string(PurgatoryWords["askTitle"])};
}

/// Reads whether an order was accepted; otherwise the player is told why not, in the words for this order.
bool accepted(MessageReader& answer, std::string_view words) {
	constexpr int done = 1;
	const int code = answer.read<"c">();
	// Code 1 is success. Another code picks its line from the list named by words; where that line
	// is empty, the order fails without a message.
	if (const auto text = PurgatoryWords.list(words)[code]; code != done && !text.empty()) refuse(text);
	return code == done;
}

} // namespace

PurgatoryView::PurgatoryView()
    : ScreenView("purgatory/mainView.xml", {.tab = 1})
    , tower(12201, PurgatoryWords)
    , tabs(find<CustomTabbar>("tabs")) {
	// Also when a victory has led back to here.
	onTap("backBtn", [] { the<Features>().open("mainUI"); });
	onTap("fightBtn", [this] { fight(); });
	onTap("sweepBtn", [this] { sweep(); });
	onTap("leftBtn", [this] { showFloor(hellIndex - 1); });
	onTap("rightBtn", [this] { showFloor(hellIndex + 1); });
	tabs->setCallback([this](int tab) { btnHandler(tab); });
	auto boss = find("boss");
	// Each round moves the boss by 10 and back by 10, so it ends where it began and doesn't drift.
	boss->run(forever(sequence(moveBy(1, {0, 10}), moveBy(1, {0, -10}))));
	find("floor")->setVisible(false);
	shows(tower, [this](const TowerVo& now) { show(now); });
	listen(GlobalEventType::FIGHT_ENDED, [this](fight::FightKind kind, bool victory) {
		if (kind != fight::FightKind::TowerBoss) return;
		// The player may be back already.
		if (isShown()) tower.ask();
		// On to the next floor.
		if (victory) the<fight::FightController>().leadOn(kind, [] { open<PurgatoryView>(); });
	});
}

void PurgatoryView::onEnter() {
	// With 0 here the first news after entering counts as a climb, so the screen starts at the
	// next floor to clear and not at the one left earlier.
	nextSeen = 0;
	ScreenView::onEnter();
}

void PurgatoryView::show(const TowerVo& now) {
	const int highest = now.type();
	// The first difficulty has no lock. With highest at 2, lock2 vanishes while lock3 and lock4
	// stay.
	for (int type = 2; type <= 4; ++type) find(fmt::format("lock{}", type))->setVisible(type > highest);
	// highestSeen is 0 until the first news, so difficulties that were open already aren't
	// celebrated. A step from 1 to 3 celebrates only 3.
	const int before = std::exchange(highestSeen, highest);
	if (before > 0 && before < highest) celebrate(highest);
	find("floor")->setVisible(true);
	auto button = find<Button>("fightBtn");
	countDown(*button, now.rest, [button = button.get()](int left) {
		button->setTitle(left > 0 ? formatDownTime(left) : std::string(PurgatoryWords["fightButton"]));
	});
	// News of something else leave the player at the floor that it looks at.
	const bool climbs = std::exchange(nextSeen, now.next()) != now.next();
	// If next() stays at 12 while the player looks at 7, floor 7 is drawn again; once next() is
	// 13, the view jumps there.
	showFloor(climbs ? now.next() : hellIndex);
}

void PurgatoryView::celebrate(int type) {
	// show() has just hidden this lock, but its position still serves for the effects.
	const Vec2 place = find(fmt::format("lock{}", type))->position();
	lightBurst(*root, place, 1.5f);
	auto sparks = sparkBurst();
	sparks->setPosition(place);
	root->add(sparks);
	the<AudioManager>().playEffect("sounds/ui_card_get.ogg");
	tell({{formatText(PurgatoryWords["opened"], PurgatoryWords.list("types")[type]), ColorUtils::getRgbaColor(2)}});
}

// A floor without a row in Config::Hell changes nothing, so hellIndex keeps naming a floor that
// exists once one has been shown.
void PurgatoryView::showFloor(int floor) {
	const auto* row = Config::Hell.find(floor);
	if (!row) return;
	hellIndex = floor;
	lastType = row->type;
	tabs->changeState(lastType);
	const int within = floorWithin(floor);
	setText("caption",
	        std::string(PurgatoryWords.list("types")[row->type]) + formatText(PurgatoryWords["floor"], within));
	setText("bossName", formatText(PurgatoryWords["boss"], within) + row->boss_name);
	setText("desc", row->desc);
	find<Picture>("boss")->setPath(fmt::format("icon/head/pet/{}.png", row->icon));
	const auto first = tower->pioneers.find(floor);
	// An entry with an empty name counts as nobody, just like a missing one.
	const bool known = first != tower->pioneers.end() && !first->second.empty();
	setText("first", known ? first->second : std::string(PurgatoryWords["nobody"]));

	const bool firstPass = !tower->cleared.contains(floor);
	setText("rewardTitle", std::string(PurgatoryWords[firstPass ? "firstReward" : "dailyReward"]));
	setText("reward", std::string(PurgatoryWords[firstPass ? "firstRewards" : "dailyRewards"]));
	find("firstGoods")->setVisible(firstPass);
	find("dailyGoods")->setVisible(!firstPass);

	// The floor right above the highest is still open: with highest() at 12, floor 13 can be
	// fought and 14 can't. If both conditions hold, the note tells of tooHigh.
	const bool tooHigh = floor > tower->highest() + 1, fought = tower->today.contains(floor);
	find("fightBtn")->setVisible(!tooHigh && !fought);
	find("note")->setVisible(tooHigh || fought);
	setText("note", std::string(PurgatoryWords[tooHigh ? "tooHigh" : "foughtToday"]));
	find("boss")->setTint(tooHigh ? Color{90, 95, 130} : Color{});
	// The arrows end at the borders of a difficulty although hellIndex runs on across them; the
	// tabs lead to the others.
	find("leftBtn")->setVisible(within > 1);
	find("rightBtn")->setVisible(within < PurgatoryFLOOR_MAX);
	updateCost();
}

// One button serves for both sweeping and resetting. It offers the reset only when nothing can be
// swept but something has been cleared. The price is hidden just for seniors who sweep; a reset
// shows it to everybody.
void PurgatoryView::updateCost() {
	const bool sweeps = tower->canSweep() || tower->cleared.empty();
	find<Button>("sweepBtn")->setTitle(std::string(PurgatoryWords[sweeps ? "sweepButton" : "resetButton"]));
	setText("cost", std::string(PurgatoryWords[sweeps ? "sweepPrice" : "resetPrice"]));
	find("cost")->setVisible(!sweeps || !isSenior());
}

// A tab that can't be followed is set back to lastType, so that the tab bar keeps matching the
// floor on display.
void PurgatoryView::btnHandler(int tab) {
	if (!tower) return tabs->changeState(lastType);
	const int highest = tower->type();
	if (tab > highest) {
		tabs->changeState(lastType);
		return refuse(PurgatoryWords["locked"]);
	}
	// The highest open difficulty leads to the next floor to clear, a lower one to its last floor:
	// with 10 floors in each, tab 2 would show floor 20.
	showFloor(tab == highest ? tower->next() : tab * PurgatoryFLOOR_MAX);
}

void PurgatoryView::fight() {
	if (!tower) return;
	// The callback keeps its own copy of the floor, since the player may have turned to another by
	// the time the answer comes.
	tower.order({.message = MessageWriter(12204).write<"h">(hellIndex),
	             .answered = [floor = hellIndex](MessageReader& answer, bool here) {
		             if (accepted(answer, "fight"))
			             the<fight::FightController>().onEnter(Config::Hell[floor].boss_name,
			                                                   fight::FightKind::TowerBoss, here);
	             }});
}

void PurgatoryView::sweep() {
	if (!tower) return;
	if (!tower->canSweep()) return reset();
	Known<TowerVo>::Order order{.message = MessageWriter(12202),
	                            .answered = [this](MessageReader& answer, bool here) { swept(answer, here); }};
	// Seniors aren't asked, in line with updateCost(), which shows them no price for a sweep.
	if (!isSenior()) order.question = [](const TowerVo&) { return ask("askSweep"); };
	tower.order(std::move(order));
}

void PurgatoryView::swept(MessageReader& answer, bool here) {
	if (!accepted(answer, "sweep")) return;
	auto floors = answer.list<SweptFloor>();
	// The floors are put in ascending order here, whatever order the answer has them in.
	std::ranges::sort(floors, {}, &SweptFloor::floor);
	if (here) return void(open<PurgatoryFastView>(std::move(floors)));
	tell(formatText(PurgatoryWords["swept"], floors.size()));
	the<bag::BagController>().request15001(LOCATION_BAG);
}

// Reached through sweep() when nothing can be swept. The first reason that applies is the one
// told: a player without cleared floors hears of that even if the VIP level is too low as well.
void PurgatoryView::reset() {
	if (tower->cleared.empty()) return refuse(PurgatoryWords["nothingCleared"]);
	if (!isSenior()) return refuse(PurgatoryWords["noVip"]);
	if (!tower->canReset()) return refuse(PurgatoryWords["resetUsed"]);
	tower.order({.message = MessageWriter(12203),
	             .question = [](const TowerVo&) { return ask("askReset"); },
	             .answered = [](MessageReader& answer) { accepted(answer, "reset"); }});
}

} // namespace mirevale::purgatory
