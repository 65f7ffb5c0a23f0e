#pragma once

#include "base/BaseController.h"
#include "modules/fiveRegister/FiveRegisterVo.h"

namespace mirevale::fiveRegister {

/// Claims the gifts for signing in on five days in a row, and lights the home screen's mark while one waits.
class FiveRegisterController : public Controller<FiveRegisterController> {
public:
	/// Claimed like a day, the gift for all five.
	static constexpr int finalDay = 6;

	FiveRegisterController();
	void onReconnect() override { request30400(); }

	FiveRegisterVo model;

	/// Asks how the days stand.
	void request30400() { AskGame(30400); }
	void response30400();
	/// Claims the gift of a day.
	void request30401(int day);
	void response30401();

private:
	/// Lights the home screen's mark, or puts it out.
	void light(bool calls);

	/// The days whose gifts were asked for.
	Pending<int> claims;
};

/// What is known of the days has changed; the day whose gift was just taken, or 0.
inline constexpr EventId<int> FIVEREGISTER_NEW;

} // namespace mirevale::fiveRegister
