#include "modules/activities/activity/play/FruitTreeView.h"

#include "engine/ui/Layouts.h"
#include "engine/ui/LoadingBar.h"
#include "modules/activities/activity/ActivityController.h"
#include "ui/Alert.h"
#include "ui/AudioManager.h"
#include "ui/countDown.h"
#include "ui/lightBurst.h"
#include "ui/sparkBurst.h"
#include "ui/tell.h"

namespace mirevale::activity {

namespace {

/// Where the fruits hang.
constexpr Vec2 twigs[] = {{140, 470}, {230, 540}, {310, 610}, {390, 540}, {480, 470},
                          {168, 620}, {452, 620}, {250, 440}, {370, 440}, {310, 700}};
constexpr Vec2 bucketPlace{500, 150};

} // namespace

void TreeVo::read(engine::MessageReader& message) {
	std::tie(surplusTime, curGrowValue, fullSurplusTime, fullNeedGold) = message.read<"ihii">();
	for (auto [value, gift, status] : message.list<"hic">())
		fruitList.push_back({value, status == FruitVo::Harvested ? FruitVo::Harvested
		                            : status == FruitVo::Ripe    ? FruitVo::Ripe
		                                                         : FruitVo::Growing});
}

FruitTreeView::FruitTreeView()
    : PopupView("activity/play/fruitTree.xml") {
	for (const Vec2& twig : twigs) {
		auto fruit = loadLayout("activity/play/fruit.xml");
		fruit->setPosition(twig);
		fruit->setVisible(false);
		fruit->find("shine")->run(forever(rotateBy(3, 180)));
		find("fruits")->add(fruit);
		fruits.push_back(fruit);
	}
	onTap("bucket", [this] { tapBucket(); });
	shows(tree, [this](const TreeVo& now) { show(now); });
}

void FruitTreeView::onExit() {
	PopupView::onExit();
	auto bucket = find("bucket");
	bucket->stopActions();
	bucket->setPosition(bucketPlace);
	bucket->setRotation(0);
	// What was poured counts, also for who goes.
	if (pouring) water();
}

void FruitTreeView::show(const TreeVo& now) {
	setText("growth", std::to_string(now.curGrowValue));
	showTime(now.surplusTime);
	showBucket(now.fullSurplusTime);
	for (size_t i = 0; i < fruits.size(); ++i) {
		const bool there = i < now.fruitList.size() && now.fruitList[i].status != FruitVo::Harvested;
		if (!there && i < now.fruitList.size() && fruits[i]->visible()) picked(*fruits[i]);
		fruits[i]->setVisible(there);
		if (there) showFruit(*fruits[i], now.fruitList[i]);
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

void FruitTreeView::showTime(double seconds) {
	constexpr double day = 24 * 3600;
	auto label = find<Label>("time");
	stopCountDown(*label);
	if (seconds <= 0) {
		label->setText(std::string(activity_lang["treeClosed"]));
		return find<LoadingBar>("timeBar")->setPercent(0);
	}
	countDown(*label, seconds, [label = label.get(), bar = find<LoadingBar>("timeBar").get()](int left) {
		label->setText(std::string(activity_lang["treeTime"]) + formatDownTime(left));
		bar->setPercent(left / day * 100);
	});
}

void FruitTreeView::showBucket(double seconds) {
	auto label = find<Label>("fillTime");
	stopCountDown(*label);
	auto fill = [this, label = label.get()](int left) {
		label->setVisible(left > 0);
		label->setText(formatDownTime(left));
		find<Picture>("water")->setPath(left > 0 ? "activity/res/shuiping1.png" : "activity/res/shuiping2.png");
	};
	fill(static_cast<int>(std::ceil(seconds)));
	if (seconds > 0) countDown(*label, seconds, fill);
}

void FruitTreeView::showFruit(Node& node, const FruitVo& fruit) {
	const bool ripe = fruit.status == FruitVo::Ripe;
	auto apple = node.find<Button>("apple");
	apple->setPicture(ripe ? "activity/res/fruit2.png" : "activity/res/fruit1.png");
	node.find("shine")->setVisible(ripe);
	node.find<Label>("growth")->setText(std::to_string(fruit.groupValue));
	node.find("ripe")->setVisible(ripe);
	UITools::initButton(apple, [this, value = fruit.groupValue] {
		tree.order({.message = MessageWriter(30111).write<"h">(value), .done = [this] { changed(); }});
	});
}

void FruitTreeView::tapBucket() {
	constexpr int allHarvested = 16;
	if (pouring || Orders::isOrdering(30113)) return refuse(activity_lang["watering"]);
	if (!tree) return;
	if (tree->isBare()) return refuse(activity_lang.result(allHarvested));
	// Right after it was poured, the bucket still looks full.
	if (!tree.isCurrent()) return tree.ask();
	if (tree->fullSurplusTime <= 0) return pour();
	tree.order({.message = MessageWriter(30112),
	            .price = &TreeVo::fullNeedGold,
	            .question =
	                [](const TreeVo& now) {
		                return AlertRequest{.content = formatText(activity_lang["fillBucket"], now.fullNeedGold),
		                                    .title = "提示",
		                                    .tickKey = "TreePane_addWater"};
	                },
	            .done = [this] { isShown() ? pour() : water(); }});
}

void FruitTreeView::pour() {
	if (pouring) return;
	pouring = true;
	auto bucket = find("bucket");
	bucket->stopActions();
	bucket->setPosition(bucketPlace);
	bucket->run(sequence(moveBy(0.5, {-150, 50}), rotateTo(0.5, -20), call([this] {
		                     auto drops = sparkBurst({155, 225, 255});
		                     drops->setPosition(310, 230);
		                     find("fruits")->add(drops);
	                     }),
	                     rotateTo(0.5, 20), together(moveBy(0.5, {150, -50}), rotateTo(0.5, 0)),
	                     call([this] { water(); })));
}

void FruitTreeView::water() {
	pouring = false;
	tree.order({.message = MessageWriter(30113), .done = [this] {
		            tell(activity_lang["watered"]);
		            changed();
	            }});
}

void FruitTreeView::changed() { the<ActivityController>().list.ask(); }

} // namespace mirevale::activity
