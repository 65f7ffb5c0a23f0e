/*
 * Shows a list of goods in a pop-up whose grid shrinks to fit a few items and scrolls when there
 * are more than six. An empty list shows nothing.
 */
#include "common/CustomGoodsView.h"

#include "engine/ui/Layouts.h"
#include "utils/UITools.h"

namespace mirevale {

namespace {
constexpr Size cellSize{100, 100};
constexpr Vec2 gap{10, 20};
constexpr size_t columns = 3, seenLines = 2;
} // namespace

CustomGoodsView::CustomGoodsView()
    : cells((root = loadLayout("commonUI/gotGoods.xml"))->find<ScrollView>("cells"),
            [] { return make<bag::GoodsItem>(); }, {columns, gap}) {
	root->setVisible(false);
	UITools::alignCenter(*root);
	addToUiUpGroup(root);
	UITools::initButtonEvent2(root->find("okBtn"), [this] { onExit(); });
}

void CustomGoodsView::setInfo(const std::vector<bag::GoodsInfo>& goods) {
	if (goods.empty()) return;
	// A few items stand in the middle; many are scrolled.
	auto across = static_cast<float>(std::min(goods.size(), columns));
	// Lines are rounded up: 4 items need (4 + 2) / 3 = 2 lines, and 7 need 3, of which 2 are seen.
	auto down = static_cast<float>(std::min((goods.size() + columns - 1) / columns, seenLines));
	auto view = root->find<ScrollView>("cells");
	// There is no gap after the last cell: three columns are 3 * 110 - 10 = 320 wide.
	view->setSize({across * (cellSize.width + gap.x) - gap.x, down * (cellSize.height + gap.y) - gap.y});
	cells.show(goods.size(), [&](bag::GoodsItem& cell, size_t i) { cell.setBaseGoodsInfo(&goods[i]); });
	view->scrollToStart();
	onEnter();
}

} // namespace mirevale
