#include "modules/purgatory/PurgatoryView.h"

#include "common/Alert.h"
#include "common/AudioManager.h"
#include "common/ColorUtils.h"
#include "common/countDown.h"
#include "common/lightBurst.h"
#include "common/sparkBurst.h"
#include "common/tell.h"
#include "config/Hell.h"
#include "modules/mainUI/newDay.h"
#include "modules/purgatory/PurgatoryController.h"
#include "modules/purgatory/PurgatoryEvents.h"
#include "modules/purgatory/PurgatoryWords.h"
#include "modules/purgatory/towerRules.h"
#include "modules/role/RoleController.h"

namespace mirevale::purgatory {

namespace {

PurgatoryController& tower() { return the<PurgatoryController>(); }
bool isSenior() { return role::mainRole() && role::mainRole()->vip_level >= seniorVip; }

void ask(std::string_view question, std::function<void()> confirm) {
	Alert::getInstance().showAlert({.content = std::string(question),
	                                .title = std::string(PurgatoryWords["askTitle"]),
	                                .confirm = std::move(confirm)});
}

} // namespace

PurgatoryView::PurgatoryView()
    : ScreenView("purgatory/mainView.xml", {.tab = 1})
    , tabs(find<CustomTabbar>("tabs")) {
	onTap("fightBtn", [this] { fight(); });
	onTap("sweepBtn", [this] { sweep(); });
	onTap("leftBtn", [this] { showFloor(hellIndex - 1); });
	onTap("rightBtn", [this] { showFloor(hellIndex + 1); });
	tabs->setCallback([this](int tab) { btnHandler(tab); });
	auto boss = find("boss");
	boss->run(forever(sequence(moveBy(1, {0, 10}), moveBy(1, {0, -10}))));
	listen(TOWER_STATE, [this] { updateView(); });
	listen(NEW_DAY, [this] {
		if (isShown()) tower().request12201();
	});
}

void PurgatoryView::onEnter() {
	ScreenView::onEnter();
	find("floor")->setVisible(hellIndex > 0);
	if (hellIndex > 0) updateView();
}

void PurgatoryView::updateView(std::optional<int> floor) {
	const int highest = tower().getNextFloorType();
	for (int type = 2; type <= 4; ++type) find(fmt::format("lock{}", type))->setVisible(type > highest);
	if (isShown()) {
		const int before = std::exchange(highestSeen, highest);
		if (before > 0 && before < highest) celebrate(highest);
	}
	find("floor")->setVisible(true);
	showRest();
	showFloor(floor.value_or(tower().nextFloor()));
}

void PurgatoryView::celebrate(int type) {
	const Vec2 place = find(fmt::format("lock{}", type))->position();
	lightBurst(*root, place, 1.5f);
	auto sparks = sparkBurst();
	sparks->setPosition(place);
	root->add(sparks);
	the<AudioManager>().playEffect("sounds/ui_card_get.ogg");
	tell({{formatText(PurgatoryWords["opened"], PurgatoryWords.list("types")[type]), ColorUtils::getRgbaColor(2)}});
}

void PurgatoryView::showFloor(int floor) {
	const auto* row = Config::Hell.find(floor);
	if (!row) return;
	hellIndex = floor;
	lastType = row->type;
	tabs->changeState(lastType);
	const auto& model = tower().model;
	const int within = floorWithin(floor);
	setText("caption",
	        std::string(PurgatoryWords.list("types")[row->type]) + formatText(PurgatoryWords["floor"], within));
	setText("bossName", formatText(PurgatoryWords["boss"], within) + row->boss_name);
	setText("desc", row->desc);
	find<Picture>("boss")->setPath(fmt::format("icon/head/pet/{}.png", row->icon));
	auto first = model.roleNameList.find(floor);
	setText("first", first == model.roleNameList.end() ? std::string(PurgatoryWords["nobody"]) : first->second);

	const bool firstPass = tower().isFirstPass(floor);
	setText("rewardTitle", std::string(PurgatoryWords[firstPass ? "firstReward" : "dailyReward"]));
	setText("reward", std::string(PurgatoryWords[firstPass ? "firstRewards" : "dailyRewards"]));
	find("firstGoods")->setVisible(firstPass);
	find("dailyGoods")->setVisible(!firstPass);

	const bool tooHigh = floor > tower().getPurgatoryFloor() + 1, fought = tower().isPassToday(floor);
	find("fightBtn")->setVisible(!tooHigh && !fought);
	find("note")->setVisible(tooHigh || fought);
	setText("note", std::string(PurgatoryWords[tooHigh ? "tooHigh" : "foughtToday"]));
	find("boss")->setTint(tooHigh ? Color{90, 95, 130} : Color{});
	find("leftBtn")->setVisible(within > 1);
	find("rightBtn")->setVisible(within < PurgatoryFLOOR_MAX);
	updateCost();
}

void PurgatoryView::showRest() {
	auto button = find<Button>("fightBtn");
	countDown(*button, tower().getCDTime(), [button = button.get()](int left) {
		button->setTitle(left > 0 ? formatDownTime(left) : std::string(PurgatoryWords["fightButton"]));
	});
}

void PurgatoryView::updateCost() {
	const bool sweeps = tower().isfastClean() || tower().isNotAnyOpened();
	find<Button>("sweepBtn")->setTitle(std::string(PurgatoryWords[sweeps ? "sweepButton" : "resetButton"]));
	setText("cost", std::string(PurgatoryWords[sweeps ? "sweepPrice" : "resetPrice"]));
	find("cost")->setVisible(!sweeps || !isSenior());
}

void PurgatoryView::btnHandler(int tab) {
	if (hellIndex == 0) return tabs->changeState(lastType);
	const int highest = tower().getNextFloorType();
	if (tab > highest) {
		tabs->changeState(lastType);
		return tell(PurgatoryWords["locked"]);
	}
	showFloor(tab == highest ? tower().nextFloor() : tab * PurgatoryFLOOR_MAX);
}

void PurgatoryView::fight() {
	if (hellIndex > 0) tower().request12204(hellIndex);
}

void PurgatoryView::sweep() {
	if (hellIndex == 0) return;
	if (tower().isfastClean()) {
		if (isSenior()) return tower().request12202();
		return ask(PurgatoryWords["askSweep"], [] { tower().request12202(); });
	}
	if (tower().isNotAnyOpened()) return tell(PurgatoryWords["nothingCleared"]);
	if (!isSenior()) return tell(PurgatoryWords["noVip"]);
	if (!tower().canReset()) return tell(PurgatoryWords["resetUsed"]);
	ask(PurgatoryWords["askReset"], [] { tower().request12203(); });
}

} // namespace mirevale::purgatory
