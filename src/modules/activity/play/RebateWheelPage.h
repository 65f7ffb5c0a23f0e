#pragma once

#include "modules/activity/play/PlayPage.h"
#include "modules/bag/PrizeWheel.h"

namespace mirevale::activity {

/// The wheel of multipliers for the next top-up.
class RebateWheelPage : public PlayPage {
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

	void update();
	void press();
	/// Whether a spin was ordered and its show isn't over yet.
	bool isBusy() const { return showing || turned || isOrdering(); }
	void start();
	/// Turns to the new multiplier. Sometimes the pointer stops on the 0 before, for the thrill.
	void turn();
	size_t placeOf(const std::string& multiplier) const;

	Rebate model;
	Ref<bag::PrizeWheel> wheel;
	std::vector<std::string> multipliers;
	/// Whether the wheel turns or is about to tell its result; and whether the next state to come is that after a spin.
	bool showing = false, turned = false;
};

} // namespace mirevale::activity
