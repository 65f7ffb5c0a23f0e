#pragma once

#include "base/BaseController.h"
#include "modules/figure/OtherPlayer.h"

namespace mirevale {
class BaseView;
}

namespace mirevale::figure {

/// The team of the player that is looked at has come.
inline constexpr EventId<> OTHER_PETS;

/// Asks the server who other players are, and shows them. Features use RoleController::request13004.
class OthersController : public Controller<OthersController> {
public:
	OthersController();
	void onReconnect() override;

	/// The player that is looked at, or was last.
	OtherPlayer player;

	/// Asks who somebody is. Those who climb the tower or fight in the two armies come from far away: that question
	/// goes to other servers, too.
	void request13004(const Key& who, bool isFar = false);

private:
	void response13004();
	void response13005();
	/// Asks for the team of the player that is looked at.
	void askTeam();

	/// Who was asked for, or nobody, and on which screen: a player who has gone on meanwhile is left alone.
	Key asked;
	const BaseView* askedFrom = nullptr;
	/// Whose teams were asked for.
	Pending<Key> teams;
};

} // namespace mirevale::figure
