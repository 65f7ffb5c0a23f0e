#pragma once

#include "modules/challenges/twoArmies/DuelVo.h"
#include "ui/BaseController.h"

namespace mirevale::twoArmies {

/// Leads the evening on which two armies of players meet.
class TwoArmiesController : public BaseController {
public:
	TwoArmiesController();

	Known<EveningVo> evening;

	/// Asks how far the evening is; the answer shows the registration or the fight.
	void onEnter();
	/// Plays a duel back.
	void viewFightLog(const DuelVo& duel);

private:
	/// Whether it runs right now.
	struct Running {
		void read(engine::MessageReader& in) { now = in.read<"c">() == 1; }
		bool now = false;
	};
	/// Leaves the screen of the fight if it is open.
	void endEvening();

	Known<Running> running;
	/// The player's stay where the feature was chosen, while it waits for it to open.
	int entering = -1;
};

} // namespace mirevale::twoArmies
