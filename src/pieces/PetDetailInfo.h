#pragma once

#include "player/PetVo.h"
#include "ui/PopupView.h"

namespace mirevale {

/// What a pet's attributes are made of, line by line.
class PetDetailInfo : public PopupView {
public:
	PetDetailInfo();
	void setInfo(const PetVo& pet);
};

} // namespace mirevale
