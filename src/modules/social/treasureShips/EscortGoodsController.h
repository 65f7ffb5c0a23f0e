#pragma once

#include "modules/social/treasureShips/SeaVo.h"
#include "modules/social/treasureShips/treasureShips_lang.h"
#include "ui/BaseController.h"

namespace mirevale::treasureShips {

/// Knows how the player's treasure ships stand and which others are at sea.
class EscortGoodsController : public BaseController {
public:
	EscortGoodsController();

	Known<SeaVo> state{62000, treasureShips_lang};
	Known<std::vector<ShipVo>> ships{62002, treasureShips_lang};
	/// What the server does with the voyages that were handed to it.
	Known<Trusteeship> trust{62008, treasureShips_lang};
	/// Whether only ships that can be robbed now are shown, and none of friends.
	bool ifgrab = false, isfriendgoods = false;

	/// Robs a ship, or saves a friend's.
	void attack(const Key& owner, bool rescue);
};

} // namespace mirevale::treasureShips
