#pragma once

#include "base/PopupView.h"
#include "modules/pet/PetVo.h"

namespace mirevale::starMap {

/// Sets how many attempts to light a star are made at once, digit by digit.
class StarMapSetupView : public PopupView {
public:
	StarMapSetupView();

	void setInfo(const pet::PetVo& newPet, int times);

private:
	void change(int by);

	pet::PetVo pet;
	int number = 0;
};

} // namespace mirevale::starMap
