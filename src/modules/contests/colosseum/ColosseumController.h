#pragma once

#include "modules/contests/colosseum/ColosseumVo.h"
#include "ui/BaseController.h"

namespace mirevale::colosseum {

/// Knows whether the colosseum is open, a knockout tournament of eight players, and which match comes next, on which
/// several screens take bets.
class ColosseumController : public BaseController {
public:
	ColosseumController();

	/// Opens the main screen. Who comes from the home screen is offered to register.
	void onEnter(bool fromHome = false);
	/// Registers with the present line-up.
	void signUp();

	Known<ColosseumState> state;
	Known<NextMatch> next;
	/// Registration isn't offered again in this login.
	bool neverDirty = false;

private:
	void follow(const ColosseumState& now);
	/// Invites the player to register: at home once a day, and whoever comes for it.
	void offerRegistration();

	/// The player comes for the registration, if there is one.
	bool comes = false;
};

/// Tells that something was done.
void tellDone();

} // namespace mirevale::colosseum
