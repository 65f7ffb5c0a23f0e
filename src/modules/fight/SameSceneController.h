#pragma once

#include "base/BaseController.h"
#include "base/BaseView.h"
#include "common/SeenPrices.h"
#include "modules/fight/SameSceneVo.h"

#include <functional>
#include <optional>

namespace mirevale::fight {

/// Leads plunder and revenge: fights against players on the same map, which the idle battle plays.
class SameSceneController : public Controller<SameSceneController> {
public:
	SameSceneController();

	/// The role's level from which on players plunder each other.
	static constexpr int firstLevel = 20;

	/// The last list of players; nothing before it has come.
	std::optional<SameSceneVo> pkVo;

	/// Shows the players on the map, if the role's level allows it.
	void onEnter();
	/// Whether a fight was accepted and isn't over yet. Until then no new list is asked for: it would tell how it ends.
	static bool isSameSceneFight();

	void getRoleList() { AskGame(12110); }
	/// Diamonds for one more fight.
	SeenPrices<int> fightPrice{[this] {
		if (!isSameSceneFight()) getRoleList();
	}};
	/// Looks for other players, for coins.
	void refresh() { SendFmtToGame(12111); }
	/// Buys one more fight for the diamonds that the player was asked about.
	void buyCount(int golds);
	/// Has the names and levels shown, for diamonds.
	void findRoleInfo() { SendFmtToGame(12113); }
	/// Plunders somebody.
	void startPK(const SameSceneVo::Role& role) { SendFmtToGame<"k">(12114, role.key); }
	/// Plunders somebody who has plundered the player, as the screen tells. The function is called when the server has
	/// accepted it.
	void revenge(const Key& attacker, const BaseView& screen, std::function<void()> onDone);

private:
	void response12110();
	void response12111();
	void response12112();
	void response12113();
	void response12114();
	void response12115();
	/// Whether a fight was accepted; otherwise the player is told why not.
	bool accepted();
	void startFight(bool watched);

	struct Revenge {
		const BaseView* screen;
		std::function<void()> onDone;
	};
	Pending<Revenge> revenges;
};

/// There is a new list of players.
inline constexpr EventId<> SAME_SCENE_LIST;

} // namespace mirevale::fight
