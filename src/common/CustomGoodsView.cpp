#include "common/CustomGoodsView.h"

#include "engine/ui/Layouts.h"
#include "utils/UITools.h"

namespace mirevale {

CustomGoodsView::CustomGoodsView() {
	root = loadLayout("commonUI/gotGoods.xml");
	root->setVisible(false);
	UITools::alignCenter(*root);
	addToUiUpGroup(root);
	UITools::initButtonEvent2(root->find("okBtn"), [this] { onExit(); });
}

void CustomGoodsView::setInfo(const std::vector<bag::GoodsInfo>& goods) {
	if (goods.empty()) return;
	while (cells.size() < goods.size()) {
		auto cell = make<bag::GoodsItem>();
		auto place = static_cast<float>(cells.size() % 3), row = static_cast<float>(cells.size() / 3);
		cell->setPosition(160 + place * 110, 646 - row * 130);
		root->add(cell);
		cells.push_back(cell);
	}
	for (size_t i = 0; i < cells.size(); ++i) {
		cells[i]->setVisible(i < goods.size());
		if (i < goods.size()) cells[i]->setBaseGoodsInfo(&goods[i]);
	}
	onEnter();
}

} // namespace mirevale
