#pragma once

#include "base/BaseView.h"
#include "common/RowList.h"
#include "modules/bag/GoodsItem.h"

namespace mirevale::bag {

/// The box with the items that the player has just received. It has a shade of its own.
class CustomGoodsView : public BaseView {
public:
	CustomGoodsView();
	static CustomGoodsView& getInstance() { return the<CustomGoodsView>(); }

	/// Shows the box with these items; none show nothing.
	void setInfo(const std::vector<BaseGoods>& goods);
	void onExit() override;

private:
	/// An item with its name below.
	struct Cell : Node {
		Cell();
		Ref<GoodsItem> item = make<GoodsItem>();
	};
	RowList<Cell> cells;
};

} // namespace mirevale::bag
