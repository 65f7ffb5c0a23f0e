#include "pieces/CustomGoodsView.h"

#include "engine/ui/Layouts.h"
#include "pieces/GoodsRow.h"
#include "ui/AudioManager.h"
#include "ui/Message.h"
#include "ui/UITools.h"
#include "ui/lightBurst.h"
#include "ui/sparkBurst.h"

namespace mirevale {

namespace {
constexpr Size cellSize{146, 134};
constexpr size_t columns = 3, mostInView = 6;
} // namespace

CustomGoodsView::Cell::Cell() {
	setSize(cellSize);
	item->setPosition(73, 84);
	add(item);
}

CustomGoodsView::CustomGoodsView()
    : cells((root = loadLayout("commonUI/gotGoods.xml"))->find<ScrollView>("many"), [] { return make<Cell>(); },
            {.columns = columns}) {
	root->setVisible(false);
	UITools::alignCenter(*root);
	root->find("shine")->run(forever(rotateBy(12, 180)));
	addToUiUpGroup(root);
	UITools::initPanelButton(root->find("okBtn"), [this] { onExit(); });
}

void CustomGoodsView::setInfo(const std::vector<BaseGoods>& goods) {
	if (goods.empty()) return;
	const bool many = goods.size() > mostInView;
	auto view = root->find<ScrollView>("many");
	view->setVisible(many);
	root->find<GoodsRow>("few")->show(many ? std::vector<BaseGoods>{} : goods);
	cells.show(many ? goods.size() : 0, [&](Cell& each, size_t i) {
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
