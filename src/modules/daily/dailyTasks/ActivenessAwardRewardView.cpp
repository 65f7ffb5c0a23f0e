#include "modules/daily/dailyTasks/ActivenessAwardRewardView.h"

#include "pieces/GoodsItem.h"
#include "ui/AudioManager.h"
#include "ui/lightBurst.h"

namespace mirevale::dailyTasks {

namespace {
constexpr size_t most = 3;
} // namespace

ActivenessAwardRewardView::ActivenessAwardRewardView()
    : BaseView("dailyTasks/getRewardView.xml") {
	addToUiUpGroup(root, 2);
	find("shine")->run(forever(rotateBy(3, 180)));
}

void ActivenessAwardRewardView::setInfo(const std::vector<BaseGoods>& goods) {
	constexpr float middle = 265, apart = 120;
	// The first stands in the middle of three; two stand beside it.
	for (size_t i = 0; i < most; ++i) {
		auto cell = find<GoodsItem>(fmt::format("goods{}", i + 1));
		cell->setVisible(i < goods.size());
		if (i >= goods.size()) continue;
		cell->setBaseGoodsInfo(goods[i]);
		cell->setGoodsName(goods[i].goods_name, goods[i].color);
		const int side = goods.size() == 2 ? (i == 0 ? -1 : 1) : i == 0 ? 0 : i == 1 ? -1 : 1;
		cell->setPosition(middle + static_cast<float>(side) * apart, cell->position().y);
	}
}

void ActivenessAwardRewardView::onEnter() {
	BaseView::onEnter();
	root->stopActions();
	root->setPosition(320, 400);
	root->setOpacity(255);
	root->run(sequence(eased(Ease::SineOut, moveBy(0.2, {0, 200})), delay(1),
	                   together(moveBy(0.2, {0, 100}), fadeOut(0.2)), hide()));
	lightBurst(*root, {265, 100}, 1.6f);
	the<AudioManager>().playEffect("sounds/ui_card_get.ogg");
}

void showReward(const std::vector<BaseGoods>& goods) {
	if (goods.empty()) return;
	auto& view = the<ActivenessAwardRewardView>();
	view.setInfo(goods);
	view.onEnter();
}

} // namespace mirevale::dailyTasks
