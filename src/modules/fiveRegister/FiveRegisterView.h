#pragma once

#include "base/ScreenView.h"
#include "modules/fiveRegister/FiveRegisterVo.h"
#include "modules/pet/PetFigure.h"

namespace mirevale::fiveRegister {

/// The sign-in of five days: a chest for each, and the pets of the final gift, which appear one after another.
class FiveRegisterView : public ScreenView {
public:
	FiveRegisterView();
	void onEnter() override;
	void onExit() override;

private:
	/// A pet of the final gift, with its stars.
	struct Prize {
		int type = 0, stars = 0;
	};

	void update(int takenDay);
	void showDay(int number, const DayVo* day);
	void tapped(int number);
	void takeFinal();
	void showPets();
	/// Has the next pet fade in.
	void nextPet();

	std::vector<Prize> pets;
	size_t next = 0;
};

} // namespace mirevale::fiveRegister
