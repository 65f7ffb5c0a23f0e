#pragma once

#include "modules/battle/plunder/PlunderVo.h"
#include "ui/BaseController.h"

#include <functional>

namespace mirevale::plunder {

/// Leads plunder and revenge: fights against players on the same map, which the idle battle plays.
class PlunderController : public BaseController {
public:
	PlunderController();

	/// The players on the map, and what plundering them takes.
	Known<PlunderVo> area;

	/// Whether a fight was accepted and isn't over yet.
	static bool isFighting();

	/// Looks for other players, for coins.
	void refresh();
	/// Buys one more fight for diamonds.
	void buyCount();
	/// Has the names and levels shown, for diamonds.
	void findRoleInfo();
	/// Plunders somebody.
	void startPK(const Key& role);
	/// Plunders somebody who has plundered the player. The function is called when the server has accepted it.
	void revenge(const Key& attacker, std::function<void()> onDone);
};

} // namespace mirevale::plunder
