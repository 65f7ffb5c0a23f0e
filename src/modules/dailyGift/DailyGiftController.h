#pragma once

#include "base/BaseController.h"
#include "modules/dailyGift/DailyGiftVo.h"

namespace mirevale::dailyGift {

/// Claims the gifts that the server has: those of the day, those for newcomers, the one that was promised for the next
/// day, and those of gift codes.
class DailyGiftController : public Controller<DailyGiftController> {
public:
	DailyGiftController();
	void onReconnect() override { request24010(); }

	struct Model {
		/// What can be claimed comes first.
		std::vector<DailyGiftVo> giftList;
		/// The gift for the next day: whether it was taken, and whether it can be taken now.
		bool finished = false, canGet = false;
	} model;

	/// Asks which gifts there are.
	void request24000() { AskGame(24000); }
	void response24000();
	/// The server says that a gift waits.
	void response24002();
	/// Claims the gift of a kind; 1 is the one that welcomes new players. The server gives each once, and nobody can
	/// ask for a lost one by hand: so it is asked for again when the link breaks.
	void request24001(int kind) { AskGame<"c">(24001, kind); }
	void response24001();
	/// Asks how it stands with the gift for the next day.
	void request24010() { AskGame(24010); }
	void response24010();
	/// Takes that gift.
	void request24011() { SendFmtToGame(24011); }
	void response24011();

	/// Redeems a gift code. It never stands in a log.
	void request27000(const std::string& code) { SendFmtToGame<"s">(27000, secret(code)); }
	void response27000();

	/// Shows the gift for the next day on the home screen, with the time until then; to beginners only from when it has
	/// been promised to them, or when it waits.
	void showIcon(bool promised = false);
};

} // namespace mirevale::dailyGift
