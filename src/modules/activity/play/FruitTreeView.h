#pragma once

#include "base/PopupView.h"
#include "modules/activity/play/FruitTreeController.h"

namespace mirevale::activity {

/// The tree that the player waters, and its ten fruits.
class FruitTreeView : public PopupView {
public:
	FruitTreeView();
	void onEnter() override;
	void onExit() override;

	/// Has the bucket pour its water, and then waters the tree.
	void startAction();

private:
	void update();
	void showTime(int seconds);
	void showBucket(int seconds);
	void showFruit(Node& node, const FruitVo& fruit);
	/// Celebrates a fruit that was just harvested.
	void picked(const Node& fruit);
	void tapBucket();

	std::vector<Ref<Node>> fruits;
	bool pouring = false, full = false;
};

} // namespace mirevale::activity
