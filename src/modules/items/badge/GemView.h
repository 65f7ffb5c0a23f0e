#pragma once

#include "engine/ui/PageView.h"
#include "modules/items/badge/GemRing.h"
#include "pieces/GoodsItem.h"
#include "ui/ScreenView.h"

namespace mirevale::badge {

/// The trainer's badges: one is chosen, and its lowest gem raised with stones. open<GemView>()
class GemView : public ScreenView {
public:
	GemView();

	void onEnter() override;

private:
	void selectPart(int badge);
	/// Shows the ten badges with their colours and locks.
	void showBadges();
	void refresh();
	/// Shows the chosen badge: its gems and what raising the next one takes.
	void initInfo();
	void showCost();
	void setGemAward();
	void unfoldAwards(bool open);
	/// Gives the chosen badge's next gem the stones that it needs, or what there is.
	void raise();
	void raised(int number, size_t slot, bool newLevel);

	Ref<PageView> pages;
	GemRing ring;
	std::array<Ref<GoodsItem>, badgeCount> cells;
	int selected = 1;
	bool awardsOpen = false;
	/// Shows what stones have made of a gem, once they have reached it.
	ActionId arrival = 0;
};

} // namespace mirevale::badge
