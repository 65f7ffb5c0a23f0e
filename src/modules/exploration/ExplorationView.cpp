/*
 * Plays out the tries on the voyage screen. onExplore requests a try, and EXPLORATION_FOUND brings
 * its result to showResult, which runs showGoods once the fall is over. By hand, the try ends
 * there; in the other modes goOn requests the next one until the mode is switched off or no tries
 * are left, and showHaul then sums up. The steps wait on clock, so stopping it breaks the chain,
 * while showing keeps taps from starting a second try.
 */
#include "modules/exploration/ExplorationView.h"

#include "common/Alert.h"
#include "common/AudioManager.h"
#include "common/countDown.h"
#include "common/lightBurst.h"
#include "common/tell.h"
#include "core/Edition.h"
#include "language/formatText.h"
#include "modules/exploration/ExplorationEvents.h"
#include "modules/exploration/ExplorationWords.h"
#include "modules/exploration/FoundView.h"
#include "modules/role/RoleController.h"

namespace mirevale::exploration {

namespace {

constexpr int islands = 4;
// An island starts at far with a tenth of its size, rests at near, and leaves for gone while
// growing to one and a half.
constexpr Vec2 far{130, 400}, near{318, 250}, gone{520, -70};

ExplorationController& controller() { return ExplorationController::getInstance(); }

std::string nameOfIsland(int number) { return fmt::format("islandcom{}", number); }

} // namespace

ExplorationView::ExplorationView()
    : ScreenView("exploration/exploration.xml", {.tab = 1, .tabs = false}) {
	root->add(clock);
	// The two moves cancel out, so the ship doesn't drift however long this runs.
	find("ship")->run(forever(sequence(together(moveBy(1.3, {0, 12}), rotateTo(1.3, 3)),
	                                   together(moveBy(1.3, {0, -12}), rotateTo(1.3, -3)))));
	onTap("exploreBtn", [this] { onExplore(); });
	find<CheckBox>("exploreChk")->onChange([this](bool on) { choose(Mode::Automatic, on); });
	find<CheckBox>("exploreChk2")->onChange([this](bool on) { choose(Mode::Quick, on); });
	listen(EXPLORATION_STATE, [this] {
		if (isShown()) showTimes();
	});
	listen(EXPLORATION_FOUND, [this] {
		if (isShown()) showResult();
	});
	listen(EXPLORATION_USED_UP, [this] {
		if (isShown()) askToBuy();
	});
}

// Starts afresh by hand with an empty haul and the first island. The known tries are shown at
// once, then requested anew.
void ExplorationView::onEnter() {
	ScreenView::onEnter();
	showing = false;
	mode = Mode::ByHand;
	haul = {};
	for (const char* box : {"exploreChk", "exploreChk2"}) find<CheckBox>(box)->setChecked(false);
	for (int i = 1; i <= islands; ++i) find(nameOfIsland(i))->setVisible(false);
	find("found")->setVisible(false);
	island = line = 1;
	islandMove();
	showTimes();
	controller().request60010();
}

void ExplorationView::onExit() {
	// Nothing is spent any more once the player has gone.
	clock->stopActions();
	find("effects")->removeChildren();
	mode = Mode::ByHand;
	ScreenView::onExit();
}

// While tries are still coming back, the countdown's end requests the new number, which leads here
// again.
void ExplorationView::showTimes() {
	const auto& model = controller().model;
	setText("exploreTimes", fmt::format("{}/{}", model.times, model.alltimes));
	auto label = find<Label>("refreshtime");
	find("refresh")->setVisible(model.refreshtime > 0);
	if (model.refreshtime > 0)
		countDown(*label, model.refreshtime, {.format = formatDownTime3, .onEnd = [] { controller().request60010(); }});
	else
		stopCountDown(*label);
}

// A tap does nothing while a request is out or a result is still being shown.
void ExplorationView::onExplore() {
	if (showing || controller().isUnderway()) return;
	if (controller().model.times > 0)
		controller().request60011();
	else
		askToBuy();
}

void ExplorationView::askToBuy() {
	const auto price = controller().model.diamond;
	// What it costs isn't known yet.
	if (!price) return controller().request60010();
	// The price is copied into the answer, so the diamonds are compared with the amount the player
	// has read.
	Alert::getInstance().showAlert({.content = formatText(ExplorationWords["purchase"], *price),
	                                .title = std::string(ExplorationWords["lacking"]),
	                                .confirm =
	                                    [price] {
		                                    const auto* role = role::mainRole();
		                                    if (role && role->golds >= *price)
			                                    controller().request60020();
		                                    else
			                                    UITools::showLeader(UITools::Diamonds);
	                                    },
	                                .cancelLabel = "取消",
	                                .confirmLabel = "确认"});
}

void ExplorationView::choose(Mode newMode, bool on) {
	const bool quick = newMode == Mode::Quick;
	if (!on) {
		// Only the running mode is ended: clearing the automatic box while Quick runs leaves Quick
		// on.
		if (mode == newMode) mode = Mode::ByHand;
		return;
	}
	constexpr int storeEdition = 30;
	// The automatic mode needs VIP level 4 and the quick one 6; in the store edition these become
	// 6 and 8.
	const int level = (quick ? 6 : 4) + (the<Edition>().MIREVALE_IS_SPECIAL == storeEdition ? 2 : 0);
	if (!role::mainRole() || role::mainRole()->vip_level < level) {
		find<CheckBox>(quick ? "exploreChk2" : "exploreChk")->setChecked(false);
		return refuse(formatText(ExplorationWords["vip"], level));
	}
	find<CheckBox>(quick ? "exploreChk" : "exploreChk2")->setChecked(false);
	// Set last, so that clearing the other box can't undo the new mode.
	mode = newMode;
}

// ---- What a try brings ----

void ExplorationView::showResult() {
	// A step left over from the try before must not run into this one.
	clock->stopActions();
	showing = true;
	find("found")->setVisible(false);
	auto effects = find("effects");
	effects->removeChildren();
	const double speed = mode == Mode::Quick ? 4 : 1;
	the<AudioManager>().playEffect("sounds/ui_equip_rankup.ogg");
	constexpr int frames = 10;
	for (auto [name, place] : {std::pair("explore/drop2", Vec2{320, 605}), {"explore/drop1", Vec2{320, 530}}}) {
		auto drop = UITools::createAnimate(name, "drop_", 0, frames - 1, {.delay = 0.1 / speed});
		drop->setScale(2);
		drop->setPosition(place);
		drop->run(sequence(delay(frames * 0.1 / speed), removeSelf()));
		effects->add(drop);
	}
	const auto& gains = controller().model.gains;
	showGains(gains);
	// A run switched off while its last try was on the way still counts that try, as haul.tries is
	// above 0. A single try by hand stays out.
	if (mode != Mode::ByHand || haul.tries > 0) {
		constexpr int coins = 1000, experience = 1019;
		++haul.tries;
		haul.goods[experience] += gains.exp;
		haul.goods[coins] += gains.money;
		if (gains.goodsID != 0) haul.goods[gains.goodsID] += gains.goodsnum;
	}
	islandDisappear();
	// The fall takes 1 second, or 0.25 in quick mode.
	clock->after(frames * 0.1 / speed, [this] { showGoods(); });
}

void ExplorationView::showGains(const ExplorationController::Gains& gains) {
	// The labels take three phases, 0.9 or 0.225 seconds, and so are gone before showGoods runs.
	const double phase = mode == Mode::Quick ? 0.3 / 4 : 0.3;
	for (auto [name, text, amount] :
	     {std::tuple("experienceTxt", "exp", gains.exp), {"moneyTxt", "coins", gains.money}}) {
		auto label = find<Label>(name);
		label->setText(formatText(ExplorationWords[text], amount));
		label->stopActions();
		label->setOpacity(0);
		label->run(sequence(fadeIn(phase), delay(phase), fadeOut(phase)));
	}
	// Only the factors 2 and 5 have a picture here.
	if (gains.crit != 2 && gains.crit != 5) return;
	auto effects = find("effects");
	auto crit = make<Picture>(fmt::format("exploration/res/crit{}.png", gains.crit));
	crit->setPosition(500, 560);
	crit->setScale(0.2f);
	crit->run(
	    sequence(scaleTo(phase / 2, 1.1f), scaleTo(phase / 3, 1), delay(2 * phase), fadeOut(phase), removeSelf()));
	lightBurst(*effects, crit->position(), 1.6f);
	effects->add(crit, 1);
}

void ExplorationView::showGoods() {
	const auto& model = controller().model;
	const auto& gains = model.gains;
	const bool found = gains.goodsID != 0;
	const bool byHand = mode == Mode::ByHand;
	if (byHand) showing = false;
	// By hand with a haul means that a run was just switched off, so its sum is shown instead of
	// the single find.
	if (byHand && haul.tries > 0) return showHaul();
	if (found) {
		const bag::BaseGoods goods(gains.goodsID, gains.goodsnum);
		if (byHand) {
			constexpr int coins = 1000, prestige = 1002;
			const char* about = gains.goodsID == coins ? "money" : gains.goodsID == prestige ? "prestige" : "energy";
			const std::string words(ExplorationWords.list(about)[line]);
			// Swaps 1 and 2, so the companion's two lines take turns.
			line = 3 - line;
			// The offer to buy waits until the find is closed; with nothing found it comes at once
			// below.
			open<FoundView>(Found{.line = words, .goods = goods, .onClose = [this] {
				                      if (isShown() && controller().model.times == 0) askToBuy();
			                      }});
		} else {
			// Nothing stands in the way of who wants to stop.
			auto cell = find("found");
			find<bag::GoodsItem>("foundGoods")->setBaseGoodsInfo(goods);
			setText("foundName", fmt::format("{}*{}", goods.goods_name, goods.num));
			cell->stopActions();
			cell->setVisible(true);
			cell->setScale(0.3f);
			cell->run(sequence(scaleTo(0.08, 1.15f), scaleTo(0.05, 1)));
		}
	} else if (byHand && model.times == 0) {
		askToBuy();
	}
	// Quick tries are thus at least 0.45 seconds apart (0.25 and 0.2), which leaves time for the
	// next island, due after 0.3.
	if (!byHand) clock->after(mode == Mode::Quick ? 0.2 : 1, [this] { goOn(); });
}

void ExplorationView::goOn() {
	showing = false;
	find("found")->setVisible(false);
	// The mode is read again because the player may have cleared the box during the wait.
	if (mode != Mode::ByHand && controller().model.times > 0) return controller().request60011();
	showHaul();
}

void ExplorationView::showHaul() {
	// Emptying the haul here keeps the next try by hand from being taken for part of this run.
	Haul all = std::exchange(haul, {});
	all.onClose = [this] {
		if (isShown() && controller().model.times == 0) askToBuy();
	};
	open<HaulView>(std::move(all));
}

// ---- The islands ----

void ExplorationView::islandMove() {
	auto coming = find(nameOfIsland(island));
	coming->stopActions();
	coming->setVisible(true);
	coming->setOpacity(255);
	coming->setPosition(far);
	coming->setScale(0.1f);
	coming->run(sequence(together(moveTo(0.5, near), scaleTo(0.5, 1)),
	                     forever(sequence(moveBy(1.6, {0, 8}), moveBy(1.6, {0, -8})))));
}

void ExplorationView::islandDisappear() {
	auto leaving = find(nameOfIsland(island));
	leaving->stopActions();
	leaving->run(sequence(together(moveTo(0.5, gone), scaleTo(0.5, 1.5f)), hide()));
	// Goes round the islands: 3 gives 4, and 4 gives 1 again.
	island = island % islands + 1;
	// The next island sets out 0.2 seconds before the old one is hidden.
	clock->after(0.3, [this] { islandMove(); });
}

} // namespace mirevale::exploration
