#pragma once

#include "modules/social/marriage/CoupleVo.h"
#include "modules/social/marriage/marriage_lang.h"
#include "ui/BaseController.h"

namespace mirevale::marriage {

/// Knows whom the player loves, and tells what others do for love: they send flowers, propose, and answer.
class CoupleController : public BaseController {
public:
	CoupleController();

	Known<Couples> couples{61100, marriage_lang, "results"};

	/// Lets the player propose to a friend, if both are free.
	void propose(const CoupleVo& target);

private:
	void giftCame();
	void proposalCame();
	void proposalAnswered();
	void flowersFall();
};

} // namespace mirevale::marriage
