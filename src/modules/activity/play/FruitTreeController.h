#pragma once

#include "base/BaseController.h"
#include "common/SeenPrices.h"

#include <variant>
#include <vector>

namespace mirevale::activity {

struct FruitVo {
	enum State { Growing, Harvested, Ripe };
	/// The growth of the tree at which it is ripe; it also names the fruit.
	int groupValue = 0;
	State status = Growing;
};

struct TreeVo {
	void read(engine::MessageReader& message);

	/// Seconds until the activity is over, and until the bucket is full.
	int surplusTime = 0, fullSurplusTime = 0;
	int curGrowValue = 0;
	/// The diamonds that fill the bucket at once.
	int fullNeedGold = 0;
	std::vector<FruitVo> fruitList;
};

/// Waters the player's tree and harvests its fruits.
class FruitTreeController : public Controller<FruitTreeController> {
public:
	FruitTreeController();

	TreeVo model;
	/// Whether the bucket is known as it stands since it was last filled or poured.
	SeenPrices<std::monostate> seen{[this] { getFruitTreeData(); }};

	void getFruitTreeData() { AskGame(30110); }
	void response30110();
	/// Harvests a fruit.
	void getFruitGift(int groupValue) { SendFmtToGame<"h">(30111, groupValue); }
	void response30111();
	/// Fills the bucket for diamonds.
	void addWater() { use(30112); }
	void response30112();
	/// Pours the full bucket.
	void watering() { use(30113); }
	void response30113();

private:
	/// Does something with the bucket as the player has seen it.
	void use(int messageId) {
		seen.spend([&](auto) { return SendFmtToGame(messageId); });
	}
	/// The player has watered or harvested.
	void changed();
};

/// The server told how the tree stands.
inline constexpr EventId<> TREE_CHANGED;

} // namespace mirevale::activity
