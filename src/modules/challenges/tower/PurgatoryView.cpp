#include "modules/challenges/tower/PurgatoryView.h"

#include "config/Vip.h"
#include "modules/battle/fight/FightController.h"
#include "modules/challenges/tower/PurgatoryFastView.h"
#include "modules/challenges/tower/towerRules.h"
#include "modules/challenges/tower/tower_lang.h"
#include "player/RoleController.h"
#include "ui/AudioManager.h"
#include "ui/ColorUtils.h"
#include "ui/Features.h"
#include "ui/countDown.h"
#include "ui/lightBurst.h"
#include "ui/sparkBurst.h"
#include "ui/tell.h"

namespace mirevale::tower {

namespace {

bool hasPerk(Config::Perk perk) { return mainRole() && mainRole()->vip_level >= vipFor(perk); }

AlertRequest ask(std::string_view question) {
	return {.content = std::string(tower_lang[question]), .title = std::string(tower_lang["askTitle"])};
}

/// Reads whether an order was accepted; otherwise the player is told why not, in the words for this order.
bool accepted(MessageReader& answer, std::string_view words) {
	const int code = answer.read<"c">();
	if (code != success) refuse(tower_lang.list(words)[code]);
	return code == success;
}

} // namespace

PurgatoryView::PurgatoryView()
    : ScreenView("tower/mainView.xml", {.tab = 1})
    , tower(12201, tower_lang)
    , tabs(find<CustomTabbar>("tabs")) {
	// Also when a victory has led back to here.
	onTap("backBtn", [] { the<Features>().open("town"); });
	onTap("fightBtn", [this] { fight(); });
	onTap("sweepBtn", [this] { sweep(); });
	onTap("leftBtn", [this] { showFloor(hellIndex - 1); });
	onTap("rightBtn", [this] { showFloor(hellIndex + 1); });
	tabs->setCallback([this](int tab) { btnHandler(tab); });
	auto boss = find("boss");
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
	nextSeen = 0;
	ScreenView::onEnter();
}

void PurgatoryView::show(const TowerVo& now) {
	const int highest = now.type();
	for (int type = 2; type <= 4; ++type) find(fmt::format("lock{}", type))->setVisible(type > highest);
	const int before = std::exchange(highestSeen, highest);
	if (before > 0 && before < highest) celebrate(highest);
	find("floor")->setVisible(true);
	auto button = find<Button>("fightBtn");
	countDown(*button, now.rest, [button = button.get()](int left) {
		button->setTitle(left > 0 ? formatDownTime(left) : std::string(tower_lang["fightButton"]));
	});
	// News of something else leave the player at the floor that it looks at.
	const bool climbs = std::exchange(nextSeen, now.next()) != now.next();
	showFloor(climbs ? now.next() : hellIndex);
}

void PurgatoryView::celebrate(int type) {
	const Vec2 place = find(fmt::format("lock{}", type))->position();
	lightBurst(*root, place, 1.5f);
	auto sparks = sparkBurst();
	sparks->setPosition(place);
	root->add(sparks);
	the<AudioManager>().playEffect("sounds/ui_card_get.ogg");
	tell(
	    {{formatText(tower_lang["opened"], tower_lang.list("types")[type]), ColorUtils::getRgbaColor(Palette::Green)}});
}

void PurgatoryView::showFloor(int floor) {
	const auto* row = Config::Hell.find(floor);
	if (!row) return;
	hellIndex = floor;
	lastType = row->type;
	tabs->changeState(lastType);
	const int within = floorWithin(floor);
	setText("caption", std::string(tower_lang.list("types")[row->type]) + formatText(tower_lang["floor"], within));
	setText("bossName", formatText(tower_lang["boss"], within) + row->boss_name);
	setText("desc", row->desc);
	find<Picture>("boss")->setPath(fmt::format("icon/head/pet/{}.png", row->icon));
	const auto first = tower->pioneers.find(floor);
	const bool known = first != tower->pioneers.end() && !first->second.empty();
	setText("first", known ? first->second : std::string(tower_lang["nobody"]));

	const bool firstPass = !tower->cleared.contains(floor);
	setText("rewardTitle", std::string(tower_lang[firstPass ? "firstReward" : "dailyReward"]));
	setText("reward", std::string(tower_lang[firstPass ? "firstRewards" : "dailyRewards"]));
	find("firstGoods")->setVisible(firstPass);
	find("dailyGoods")->setVisible(!firstPass);

	const bool tooHigh = floor > tower->highest() + 1, fought = tower->today.contains(floor);
	find("fightBtn")->setVisible(!tooHigh && !fought);
	find("note")->setVisible(tooHigh || fought);
	setText("note", std::string(tower_lang[tooHigh ? "tooHigh" : "foughtToday"]));
	find("boss")->setTint(tooHigh ? Color{90, 95, 130} : Color{});
	find("leftBtn")->setVisible(within > 1);
	find("rightBtn")->setVisible(within < PurgatoryFLOOR_MAX);
	updateCost();
}

void PurgatoryView::updateCost() {
	const bool sweeps = tower->canSweep() || tower->cleared.empty();
	find<Button>("sweepBtn")->setTitle(std::string(tower_lang[sweeps ? "sweepButton" : "resetButton"]));
	setText("cost", std::string(tower_lang[sweeps ? "sweepPrice" : "resetPrice"]));
	find("cost")->setVisible(!sweeps || !hasPerk(Config::Perk::FreeTowerSweeps));
}

void PurgatoryView::btnHandler(int tab) {
	if (!tower) return tabs->changeState(lastType);
	const int highest = tower->type();
	if (tab > highest) {
		tabs->changeState(lastType);
		return refuse(tower_lang["locked"]);
	}
	showFloor(tab == highest ? tower->next() : tab * PurgatoryFLOOR_MAX);
}

void PurgatoryView::fight() {
	if (!tower || !the<fight::FightController>().challenge(fight::FightKind::TowerBoss, 12204)) return;
	tower.order({.message = MessageWriter(12204).write<"h">(hellIndex),
	             .alone = true,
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
	if (!hasPerk(Config::Perk::FreeTowerSweeps)) order.question = [](const TowerVo&) { return ask("askSweep"); };
	tower.order(std::move(order));
}

void PurgatoryView::swept(MessageReader& answer, bool here) {
	if (!accepted(answer, "sweep")) return;
	auto floors = answer.list<SweptFloor>();
	std::ranges::sort(floors, {}, &SweptFloor::floor);
	if (here) return void(open<PurgatoryFastView>(std::move(floors)));
	tell(formatText(tower_lang["swept"], floors.size()));
}

void PurgatoryView::reset() {
	if (tower->cleared.empty()) return refuse(tower_lang["nothingCleared"]);
	if (!hasPerk(Config::Perk::TowerResets)) return refuse(tower_lang["noVip"]);
	if (!tower->canReset()) return refuse(tower_lang["resetUsed"]);
	tower.order({.message = MessageWriter(12203),
	             // A new day has reset it already.
	             .stands = [](const TowerVo& now) { return !now.canSweep(); },
	             .question = [](const TowerVo&) { return ask("askReset"); },
	             .answered = [](MessageReader& answer) { accepted(answer, "reset"); }});
}

} // namespace mirevale::tower
