#pragma once

#include "base/BaseController.h"
#include "language/Texts.h"
#include "modules/couple/CoupleVo.h"

namespace mirevale::couple {

/// Knows whom the player loves, and tells what others do for love: they send flowers, propose, and answer.
class CoupleController : public Controller<CoupleController> {
public:
	CoupleController();

	Known<Couples> couples{61100, couple_lang, "results"};

	/// Lets the player propose to a friend, if both are free.
	void propose(const CoupleVo& target);

private:
	void response61103();
	void response61106();
	void response61109();
	void response61110();
};

} // namespace mirevale::couple
