#pragma once

#include "modules/daily/dailyGift/DailyGiftVo.h"
#include "modules/daily/dailyGift/dailyGift_lang.h"
#include "ui/BaseController.h"

namespace mirevale::dailyGift {

/// Marks at home the gifts that wait: those of the day and for newcomers, and the one that was promised for the next
/// day.
class DailyGiftController : public BaseController {
public:
	DailyGiftController();

	Known<DailyGifts> gifts{24000, dailyGift_lang};
	Known<NextDayGift> next{24010, dailyGift_lang};

	/// Claims the gift of a kind, as an order of the gifts.
	void claim(int kind, AnswerAction done = {});
	/// Claims the gift that welcomes new players, again and again until the server has answered: it is shown only once.
	void claimWelcome();
	/// Takes the gift for the next day.
	void claimNext();
	/// From now on the gift for the next day stands at home, with the time until then. Beginners see it only once it
	/// has been promised to them, or when it waits.
	void promise();

private:
	/// The server says that a gift waits.
	void giftWaits();
	void showIcon();

	bool claimsWelcome = false;
};

} // namespace mirevale::dailyGift
