#pragma once

#include "modules/items/treasure/MagicJewelVo.h"
#include "player/GoodsVo.h"
#include "ui/Message.h"
#include "ui/RowList.h"
#include "ui/ScreenView.h"

#include <optional>

namespace mirevale::treasure {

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

	void update(const MagicJewelVo& now);
	/// Shows the treasure's form, its stars and what it gives.
	void showJewel(const MagicJewelVo& jewel);
	void showPrices();
	void showFoods();
	/// Whether the screen tells what the next try costs and what there is to eat. Not so from a try or a meal on until
	/// that has come anew.
	bool isReady();
	void cultivate(int times);
	void cultivated(MessageReader& answer, bool here);
	void devour(const GoodsVo& food, int count);
	/// Tells what a try or a meal has brought.
	void hasGrown(int result, MessageReader& answer, std::vector<MessageRow> rows, bool here);
	/// Greets what has become of the treasure since it was shown last.
	void celebrate(const MagicJewelVo& before, const MagicJewelVo& now);
	void hop();
	/// What it was given flies into its mouth.
	void swallow();
	/// Changes between cultivating and feeding.
	void turnOver(bool toFeeding);

	Known<MagicJewelVo>& record;
	RowList<> foods;
	std::optional<MagicJewelVo> shown;
	bool feeding = false;
	/// The stones in the bag are part of the price: whether some were used up since it was told.
	bool bagIsOld = false;
	/// The picture of what it was given last, and where on the screen that lay.
	std::pair<std::string, Vec2> bite;
};

} // namespace mirevale::treasure
