#pragma once

#include "modules/daily/signIn/FiveRegisterVo.h"
#include "pieces/PetFigure.h"
#include "ui/ScreenView.h"

namespace mirevale::signIn {

/// The sign-in of five days: a chest for each, and the pets of the final gift, which appear one after another.
class FiveRegisterView : public ScreenView {
public:
	FiveRegisterView();
	void onExit() override;

private:
	/// A pet of the final gift, with its stars.
	struct Prize {
		int type = 0, stars = 0;
	};

	void show(const FiveRegisterVo& now);
	/// The gift of a day; nothing when there is none.
	const DayVo* giftOf(int number) const;
	void showDay(int number, const DayVo* day);
	void tapped(int number);
	void takeFinal();
	void claim(int number);
	/// The gift of a day, or the final one, was taken.
	void celebrate(int number);
	void showPets(int finalGift);
	/// Has the next pet fade in.
	void nextPet();

	Known<FiveRegisterVo>& gifts;
	std::vector<Prize> pets;
	size_t next = 0;
};

} // namespace mirevale::signIn
