#pragma once

#include "core/engine.h"
#include "engine/scene/Node.h"
#include "modules/daily/dailyGift/DailyGiftVo.h"

namespace mirevale::dailyGift {

/// A gift with what is in it for the player's trainer.
class DailyGiftItem : public Node {
public:
	DailyGiftItem(const Ref<Node>& list, std::function<void(int kind)> claim);
	void setItemInfo(const DailyGiftVo& gift);
	/// It was given: it flies into the bag.
	void deliver();

private:
	Ref<Node> panel;
	int kind = 0;
};

} // namespace mirevale::dailyGift
