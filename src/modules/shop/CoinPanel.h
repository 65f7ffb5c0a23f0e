#pragma once

#include "core/engine.h"
#include "engine/scene/Node.h"

namespace mirevale::shop {

/// The shop's tab where coins are bought for diamonds, some times a day.
class CoinPanel {
public:
	explicit CoinPanel(Node& panel);
	/// Shows what the server told last.
	void setCoinInfo();
	/// Has coins jump out of the sack, to where the player's own are counted.
	void pourOut(int times);

private:
	void buyMany();

	Node& node;
};

} // namespace mirevale::shop
