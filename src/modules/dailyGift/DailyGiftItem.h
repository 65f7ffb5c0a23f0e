#pragma once

#include "core/engine.h"
#include "engine/scene/Node.h"
#include "modules/dailyGift/DailyGiftVo.h"

namespace mirevale::dailyGift {

/// A gift with what is in it for the player's trainer.
class DailyGiftItem : public Node {
public:
	explicit DailyGiftItem(const Ref<Node>& list);
	void setItemInfo(const DailyGiftVo& gift);
	/// Something was given: if it was this gift that the player has claimed, it flies into the bag.
	void deliver();

private:
	Ref<Node> panel;
	int kind = 0;
	bool claimed = false;
};

} // namespace mirevale::dailyGift
