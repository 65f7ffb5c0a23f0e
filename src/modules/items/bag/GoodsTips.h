#pragma once

#include "pieces/GoodsInfo.h"
#include "player/ItemLocation.h"
#include "ui/PopupView.h"

namespace mirevale::bag {

/// Shows a piece of equipment and offers what can be done with it: open<GoodsTips>(piece). For another player's piece
/// pass LOCATION_OTHER_ROLE: then there is nothing to do.
class GoodsTips : public PopupView {
public:
	GoodsTips();

	/// It is put on the pet at a fight position, or else on the one that gains most.
	void setInfo(const GoodsVo& newItem, ItemLocation location = LOCATION_BAG, int position = 0);
	void onEnter() override;

private:
	struct Action;
	static const Action actions[];

	void update();
	/// Where the pet fights that is to wear the piece; 0 when none would gain by it.
	int wearer() const;
	void wear();
	void sell();

	Ref<GoodsInfo> info;
	GoodsVo item;
	bool own = true;
	int position = 0;
};

} // namespace mirevale::bag
