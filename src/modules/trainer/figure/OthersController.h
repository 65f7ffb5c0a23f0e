#pragma once

#include "modules/trainer/figure/OtherPlayer.h"
#include "ui/BaseController.h"

namespace mirevale::figure {

/// Asks the server who other players are, and shows them. Features use RoleController::showPlayer.
class OthersController : public BaseController {
public:
	OthersController();

	/// The player that is looked at, or was last.
	OtherPlayer player;

	/// Asks who somebody is. Those who climb the tower or fight in the two armies come from far away: that question
	/// goes to other servers, too.
	void showPlayer(const Key& who, bool isFar = false);

private:
	void showCard();

	/// Who was asked for, or nobody, and on which screen: a player who has gone on meanwhile is left alone.
	Key asked;
	int askedAt = 0;
};

} // namespace mirevale::figure
