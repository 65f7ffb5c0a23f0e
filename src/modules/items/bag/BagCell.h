#pragma once

#include "pieces/GoodsItem.h"

namespace mirevale::bag {

/// Why an item in the bag deserves a look; or that it doesn't, as its skill has been learned.
enum class Sign { None, Better, New, Usable, Learned };

/// An item in the bag's grid, with its name below and a sign in its corner.
class BagCell : public Node {
public:
	BagCell();

	void setInfo(const GoodsVo& item, Sign sign);
	/// Shows a free place.
	void setFree();
	void onTap(TouchAction action) { UITools::initPanelButton(shared_from_this(), std::move(action)); }

private:
	Ref<GoodsItem> cell = make<GoodsItem>();
	Ref<Picture> mark = make<Picture>();
};

} // namespace mirevale::bag
