/*
 * Draws the fruit tree and its bucket from the controller's model and turns taps into requests.
 * Opening it asks for the tree, and TREE_CHANGED redraws everything. A full bucket is poured at a
 * tap, an unfilled one offers to be filled for diamonds, and both ways end in startAction(). The
 * water is sent for only when that animation has run to its end, so the flag for pouring guards
 * the time between.
 */
#include "modules/activity/play/FruitTreeView.h"

#include "common/Alert.h"
#include "common/AudioManager.h"
#include "common/ColorUtils.h"
#include "common/countDown.h"
#include "common/lightBurst.h"
#include "common/runTo.h"
#include "common/sparkBurst.h"
#include "common/tell.h"
#include "engine/ui/Layouts.h"
#include "language/Texts.h"
#include "modules/activity/play/playWords.h"

namespace mirevale::activity {

namespace {

/// Where the fruits hang.
constexpr Vec2 twigs[] = {{140, 470}, {230, 540}, {310, 610}, {390, 540}, {480, 470},
                          {168, 620}, {452, 620}, {250, 440}, {370, 440}, {310, 720}};
// The bucket's moves are relative, so it is put back here before they start and when the view
// closes.
constexpr Vec2 bucketPlace{500, 150};

} // namespace

FruitTreeView::FruitTreeView()
    : PopupView("activity/play/fruitTree.xml") {
	// The nodes are made once and matched to the fruits by index, so at most ten fruits are shown.
	// They start hidden, so a fruit that was harvested before the first update gives no burst.
	for (const Vec2& twig : twigs) {
		auto fruit = loadLayout("activity/play/fruit.xml");
		fruit->setPosition(twig);
		fruit->setVisible(false);
		fruit->find("shine")->run(forever(rotateBy(3, 180)));
		find("fruits")->add(fruit);
		fruits.push_back(fruit);
	}
	onTap("bucket", [this] { tapBucket(); });
	listen(TREE_CHANGED, [this] {
		if (isShown()) update();
	});
}

void FruitTreeView::onEnter() {
	PopupView::onEnter();
	the<FruitTreeController>().getFruitTreeData();
}

void FruitTreeView::onExit() {
	PopupView::onExit();
	auto bucket = find("bucket");
	// Stopping the actions also drops the last step, which sends the watering. The bucket isn't
	// poured then, and the flag must be cleared here, as nothing else would do it.
	bucket->stopActions();
	bucket->setPosition(bucketPlace);
	bucket->setRotation(0);
	pouring = false;
}

void FruitTreeView::update() {
	const auto& tree = the<FruitTreeController>().model;
	setText("growth", std::to_string(tree.curGrowValue));
	showTime(tree.surplusTime);
	showBucket(tree.fullSurplusTime);
	for (size_t i = 0; i < fruits.size(); ++i) {
		const bool there = i < tree.fruitList.size() && tree.fruitList[i].status != FruitVo::Harvested;
		// A fruit that was on show and is now harvested has just been picked. One that merely left
		// the list is hidden without a burst.
		if (!there && i < tree.fruitList.size() && fruits[i]->visible()) picked(*fruits[i]);
		fruits[i]->setVisible(there);
		if (there) showFruit(*fruits[i], tree.fruitList[i]);
	}
}

void FruitTreeView::picked(const Node& fruit) {
	auto all = find("fruits");
	lightBurst(*all, fruit.position(), 1.2f);
	auto sparks = sparkBurst();
	sparks->setPosition(fruit.position());
	all->add(sparks);
	the<AudioManager>().playEffect("sounds/ui_card_get.ogg");
}

void FruitTreeView::showTime(int seconds) {
	constexpr double day = 24 * 3600;
	auto label = find<Label>("time");
	// An earlier countdown on this label would go on writing over the new text.
	stopCountDown(*label);
	if (seconds <= 0) {
		label->setText(std::string(playWords["treeClosed"]));
		return find<LoadingBar>("timeBar")->setPercent(0);
	}
	// The bar measures against one day: 43200 seconds left fill half of it.
	countDown(*label, seconds, [label = label.get(), bar = find<LoadingBar>("timeBar").get()](int left) {
		label->setText(std::string(playWords["treeTime"]) + formatDownTime(left));
		bar->setPercent(left / day * 100);
	});
}

void FruitTreeView::showBucket(int seconds) {
	auto label = find<Label>("fillTime");
	stopCountDown(*label);
	// Serves for the first drawing and for every tick, so the bucket turns full on time without
	// another message.
	auto fill = [this, label = label.get()](int left) {
		full = left <= 0;
		label->setVisible(!full);
		label->setText(formatDownTime(left));
		find<Picture>("water")->setPath(full ? "activity/res/shuiping2.png" : "activity/res/shuiping1.png");
	};
	// Called at once, since it sets the flag that decides whether a countdown is needed.
	fill(seconds);
	if (!full) countDown(*label, seconds, fill);
}

void FruitTreeView::showFruit(Node& node, const FruitVo& fruit) {
	constexpr int green = 2, orange = 5;
	const bool ripe = fruit.status == FruitVo::Ripe;
	auto apple = node.find<Button>("apple");
	apple->setPicture(ripe ? "activity/res/fruit2.png" : "activity/res/fruit1.png");
	node.find("shine")->setVisible(ripe);
	node.find<Label>("growth")->setText(std::to_string(fruit.groupValue));
	node.find<Label>("state")->setText(std::string(playWords[ripe ? "ripe" : "growing"]));
	node.find<Label>("state")->setColor(ColorUtils::getRgbaColor(ripe ? green : orange));
	// The growth value names the fruit to the server. It is copied, because the model is replaced
	// at the next answer. Unripe fruits send the request as well.
	UITools::initButtonEvent(apple, [value = fruit.groupValue] { the<FruitTreeController>().getFruitGift(value); });
}

void FruitTreeView::tapBucket() {
	const auto& tree = the<FruitTreeController>().model;
	// The order matters: a running animation is answered first, then a bucket whose state isn't
	// known, and a bare tree before any offer to spend diamonds.
	if (pouring) return tell(playWords["watering"]);
	// Right after it was poured, the bucket still looks full.
	if (!the<FruitTreeController>().seen.areKnown()) return;
	constexpr int allHarvested = 16;
	// A test of all fruits also holds for an empty list, so a tree without fruits is ruled out
	// first.
	const bool bare = !tree.fruitList.empty() && std::ranges::all_of(tree.fruitList, [](const FruitVo& fruit) {
		return fruit.status == FruitVo::Harvested;
	});
	if (bare) return tell(activity_lang.result(allHarvested));
	if (full) return startAction();
	Alert::getInstance().showAlert({.content = formatText(playWords["fillBucket"], tree.fullNeedGold),
	                                .title = "提示",
	                                .confirm = [] { the<FruitTreeController>().addWater(); },
	                                .tickKey = "TreePane_addWater"});
}

void FruitTreeView::startAction() {
	// The answer to a filling may come after the view was closed or while the bucket is already
	// moving.
	if (pouring || !isShown()) return;
	pouring = true;
	auto bucket = find("bucket");
	bucket->stopActions();
	bucket->setPosition(bucketPlace);
	// Takes two seconds in four equal steps: up from 500, 150 to 350, 200, a tilt with the drops
	// at its end, a swing the other way, and back to the start upright.
	bucket->run(sequence(moveBy(0.5, {-150, 50}), rotateTo(0.5, -20), call([this] {
		                     auto drops = sparkBurst({155, 225, 255});
		                     drops->setPosition(310, 230);
		                     find("fruits")->add(drops);
	                     }),
	                     rotateTo(0.5, 20), together(moveBy(0.5, {150, -50}), rotateTo(0.5, 0)), call([this] {
		                     pouring = false;
		                     the<FruitTreeController>().watering();
	                     })));
}

} // namespace mirevale::activity
