#include "pieces/CustomGoodsView.h"

#include "engine/ui/Layouts.h"
#include "ui/AudioManager.h"
#include "ui/Message.h"
#include "ui/UITools.h"
#include "ui/lightBurst.h"
#include "ui/sparkBurst.h"

namespace mirevale {

namespace {
constexpr Size cellSize{146, 134};
constexpr size_t columns = 3, seenLines = 2;
} // namespace

CustomGoodsView::Cell::Cell() {
	setSize(cellSize);
	item->setPosition(73, 84);
	add(item);
}

CustomGoodsView::CustomGoodsView()
    : cells((root = loadLayout("commonUI/gotGoods.xml"))->find<ScrollView>("cells"), [] { return make<Cell>(); },
            {.columns = columns}) {
	root->setVisible(false);
	UITools::alignCenter(*root);
	root->find("shine")->run(forever(rotateBy(12, 180)));
	addToUiUpGroup(root);
	UITools::initPanelButton(root->find("okBtn"), [this] { onExit(); });
}

void CustomGoodsView::setInfo(const std::vector<BaseGoods>& goods) {
	if (goods.empty()) return;
	// A few items stand in the middle; of many the next line peeps out below.
	constexpr float peep = 44;
	size_t lines = (goods.size() + columns - 1) / columns;
	auto across = static_cast<float>(std::min(goods.size(), columns));
	auto down = static_cast<float>(std::min(lines, seenLines));
	auto view = root->find<ScrollView>("cells");
	view->setSize({across * cellSize.width, down * cellSize.height + (lines > seenLines ? peep : 0)});
	cells.show(goods.size(), [&](Cell& each, size_t i) {
		each.item->setBaseGoodsInfo(goods[i]);
		each.item->setGoodsName(goods[i].goods_name, goods[i].color);
	});
	view->scrollToStart();
	onEnter();
	UITools::popIn(*root->find("box"), *root->find("shade"));
	// What else has changed is told when the things have been looked at.
	constexpr double longestLook = 60;
	the<Message>().pause(longestLook);
	lightBurst(*root->find("box"), view->position(), 2);
	auto sparks = sparkBurst();
	sparks->setPosition(view->position());
	root->find("box")->add(sparks, 1);
	the<AudioManager>().playEffect("sounds/ui_card_get.ogg");
}

void CustomGoodsView::onExit() {
	if (isShown()) the<Message>().pause(0);
	UITools::hideAnimate(root, 1);
}

} // namespace mirevale
