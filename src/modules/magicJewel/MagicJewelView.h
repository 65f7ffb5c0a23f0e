#pragma once

#include "base/ScreenView.h"
#include "common/RowList.h"
#include "modules/magicJewel/MagicJewelVo.h"

#include <optional>

namespace mirevale::magicJewel {

/// The trainer's magic treasure, alive on its platform. Below it is cultivated, or fed from the bag.
class MagicJewelView : public ScreenView {
public:
	MagicJewelView();

	void onEnter() override;

private:
	/// What so many tries cost: all that is spent stands on the screen before.
	struct Price {
		bool free = false;
		int stones = 0;
		int64_t golds = 0;
	};
	Price priceOf(int times) const;

	void update();
	/// Shows the treasure's form, its stars and what it gives.
	void showJewel(const MagicJewelVo& jewel);
	void showPrices();
	void showFoods();
	void cultivate(int times);
	/// Greets what has become of the treasure since it was shown last.
	void celebrate(const MagicJewelVo& before, const MagicJewelVo& now);
	void hop();
	/// What it was given flies into its mouth.
	void swallow();
	/// Changes between cultivating and feeding.
	void turnOver(bool toFeeding);

	RowList<> foods;
	std::optional<MagicJewelVo> shown;
	bool feeding = false;
	/// The picture of what it was given last, and where on the screen that lay.
	std::pair<std::string, Vec2> bite;
};

} // namespace mirevale::magicJewel
