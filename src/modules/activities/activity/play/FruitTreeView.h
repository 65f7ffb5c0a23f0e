#pragma once

#include "core/TimeLeft.h"
#include "modules/activities/activity/activity_lang.h"
#include "ui/PopupView.h"

namespace mirevale::activity {

struct FruitVo {
	enum State { Growing, Harvested, Ripe };
	/// The growth of the tree at which it is ripe; it also names the fruit.
	int groupValue = 0;
	State status = Growing;
};

struct TreeVo {
	void read(engine::MessageReader& message);
	bool isBare() const {
		return !fruitList.empty() &&
		       std::ranges::all_of(fruitList, [](const FruitVo& fruit) { return fruit.status == FruitVo::Harvested; });
	}

	/// Until the activity is over, and until the bucket is full.
	TimeLeft surplusTime, fullSurplusTime;
	int curGrowValue = 0;
	/// The diamonds that fill the bucket at once.
	int fullNeedGold = 0;
	std::vector<FruitVo> fruitList;
};

/// The tree that the player waters, and its ten fruits.
class FruitTreeView : public PopupView {
public:
	FruitTreeView();
	void onExit() override;

private:
	void show(const TreeVo& now);
	void showTime(double seconds);
	void showBucket(double seconds);
	void showFruit(Node& node, const FruitVo& fruit);
	/// Celebrates a fruit that was just harvested.
	void picked(const Node& fruit);
	void tapBucket();
	/// Has the bucket pour its water.
	void pour();
	/// Waters the tree with what was poured.
	void water();
	/// Something was done with the tree: the marks of the activities may have to go.
	void changed();

	Known<TreeVo> tree{30110, activity_lang};
	std::vector<Ref<Node>> fruits;
	bool pouring = false;
};

} // namespace mirevale::activity
