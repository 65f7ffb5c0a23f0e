#pragma once

#include "base/BaseController.h"

namespace mirevale::fivestar {

/// In the store's edition, offers a reward for rating the game there. The server knows whether the offer still stands.
class FiveStarController : public Controller<FiveStarController> {
public:
	FiveStarController();

	void request64600() { AskGame(64600); }
	void response64600();
	/// The player went to the store.
	void request64601() { SendFmtToGame(64601); }
	void response64601();

private:
	/// Shows or hides the home screen's button.
	static void offer(bool stands);
};

} // namespace mirevale::fivestar
