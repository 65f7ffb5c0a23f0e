#pragma once

#include "pieces/GoodsItem.h"
#include "ui/BaseView.h"
#include "ui/RowList.h"

namespace mirevale {

/// The box with the items that the player has just received. It has a shade of its own.
class CustomGoodsView : public BaseView {
public:
	CustomGoodsView();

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

} // namespace mirevale
