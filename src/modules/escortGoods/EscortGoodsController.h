#pragma once

#include "base/BaseController.h"
#include "modules/escortGoods/EscortVo.h"

namespace mirevale::escortGoods {

inline constexpr TextTable EscortGoodsLang{"EscortGoodsLang"};

/// Knows how the player's treasure ships stand and which others are at sea.
class EscortGoodsController : public Controller<EscortGoodsController> {
public:
	EscortGoodsController();

	Known<EscortVo> state{62000, EscortGoodsLang};
	Known<std::vector<ShipVo>> ships{62002, EscortGoodsLang};
	/// What the server does with the voyages that were handed to it.
	Known<Trusteeship> trust{62008, EscortGoodsLang};
	/// Whether only ships that can be robbed now are shown, and none of friends.
	bool ifgrab = false, isfriendgoods = false;

	/// Robs a ship, or saves a friend's.
	void attack(const Key& owner, bool rescue);
};

} // namespace mirevale::escortGoods
