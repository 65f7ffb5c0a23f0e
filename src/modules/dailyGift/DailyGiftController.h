#pragma once

#include "base/BaseController.h"

namespace mirevale::dailyGift {

/// Claims the gifts that the server has for newcomers: one at once, one on the next day.
class DailyGiftController : public Controller<DailyGiftController> {
public:
	DailyGiftController();
	void onReconnect() override { request24010(); }

	struct Model {
		/// The gift for the next day: whether it was taken, and whether it can be taken now.
		bool finished = false, canGet = false;
	} model;

	/// Claims the gift of a kind; 1 is the one that welcomes new players. The server gives each once, and nobody can ask
	/// for a lost one by hand: so it is asked for again when the link breaks.
	void request24001(int kind) { AskGame<"c">(24001, kind); }
	void response24001();
	/// Asks how it stands with the gift for the next day.
	void request24010() { AskGame(24010); }
	void response24010();
	/// Takes that gift.
	void request24011() { SendFmtToGame(24011); }
	void response24011();

	/// Shows the gift for the next day on the home screen, with the time until then.
	void showIcon();
};

} // namespace mirevale::dailyGift
