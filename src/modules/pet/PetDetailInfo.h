#pragma once

#include "base/PopupView.h"
#include "modules/pet/PetVo.h"

namespace mirevale::pet {

/// What a pet's attributes are made of, line by line.
class PetDetailInfo : public PopupView {
public:
	PetDetailInfo();
	void setInfo(const PetVo& pet);
};

} // namespace mirevale::pet
