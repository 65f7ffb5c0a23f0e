#pragma once

#include "base/PopupView.h"
#include "modules/bag/GoodsInfo.h"
#include "modules/bag/ItemLocation.h"

namespace mirevale::bag {

/// Shows a piece of equipment and offers what can be done with it: open<GoodsTips>(piece). For another player's piece
/// pass LOCATION_OTHER_ROLE: then there is nothing to do.
///
/// The screens behind its buttons belong to other features, which announce them with the item's id as the place:
/// "equipStrength", "equipWash", "equipRefine", "equipGodEat", "equipGodPass", and "fashionStrength" and
/// "fashionEvolve" for what the role wears, the ring among it.
class GoodsTips : public PopupView {
public:
	GoodsTips();

	void setInfo(const GoodsVo& newItem, ItemLocation location = LOCATION_BAG);
	void onEnter() override;

private:
	struct Action;
	static const Action actions[];

	void update();
	void openFeature(const char* feature);
	/// Where the pet fights that gains most by a piece; 0 when none does.
	static int wearer(const GoodsVo& piece);
	void wear();
	void wash();
	void sell();

	Ref<GoodsInfo> info;
	GoodsVo item;
	bool own = true;
};

} // namespace mirevale::bag
