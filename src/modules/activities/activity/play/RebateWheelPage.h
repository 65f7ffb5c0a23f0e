#pragma once

#include "modules/activities/activity/ActivityPage.h"
#include "pieces/PrizeWheel.h"

namespace mirevale::activity {

/// The wheel of multipliers for the next top-up.
class RebateWheelPage : public ActivityPage {
public:
	RebateWheelPage();
	void onExit() override;

private:
	struct Rebate {
		void read(engine::MessageReader& message);
		/// As it is shown: "1.2".
		std::string multiplier;
		int spins = 0, price = 0, seconds = 0;
		bool free = false;
	};

	void show(const Rebate& now);
	void press();
	/// Turns to the new multiplier. Sometimes the pointer stops on the 0 before, for the thrill.
	void turn();
	/// Tells the multiplier to a player who didn't see the wheel stop.
	void tellUnseen() const;
	size_t placeOf(const std::string& multiplier) const;

	Known<Rebate> rebate{30380, activity_lang};
	Ref<PrizeWheel> wheel;
	std::vector<std::string> multipliers;
	/// Whether the next state to come is that after a spin, and whether the wheel turns or is about to tell its result.
	bool drawn = false, showing = false;
};

} // namespace mirevale::activity
