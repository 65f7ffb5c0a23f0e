#pragma once

#include "base/BaseController.h"

namespace mirevale::turnLife {

/// Leads the rebirth, which makes a trainer of a high level stronger for coins.
class TurnLifeController : public Controller<TurnLifeController> {
public:
	static constexpr int least = 100;

	TurnLifeController();

	void request32000() { SendFmtToGame(32000); }

private:
	void response32000();
};

} // namespace mirevale::turnLife
