#pragma once

#include "engine/scene/Node.h"
#include "modules/pay/shop/ShopVo.h"
#include "ui/Known.h"

namespace mirevale::shop {

/// The shop's tab where coins are bought for diamonds, some times a day.
class CoinPanel {
public:
	CoinPanel(Node& panel, Known<MistoryShop>& newShop);
	void show(const MistoryShop& now);

private:
	/// Buys coins so many times; several at once only after a question.
	void buy(int times, bool asks);
	void bought(MessageReader& answer, bool here);
	/// Has coins jump out of the sack, to where the player's own are counted.
	void pourOut(int times);

	Node& node;
	Known<MistoryShop>& shop;
};

} // namespace mirevale::shop
