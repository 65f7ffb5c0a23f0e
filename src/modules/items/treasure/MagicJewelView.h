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
	void cultivate(int times);
	void cultivated(MessageReader& answer, bool here);
	/// Feeds it something from the bag, which lies at this place on the screen.
	void devour(const GoodsVo& food, int count, Vec2 place);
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
	/// The picture of what it was given last, and where on the screen that lay.
	std::pair<std::string, Vec2> bite;
};

} // namespace mirevale::treasure
