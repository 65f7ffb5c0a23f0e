#pragma once

#include "base/PopupView.h"
#include "modules/pet/PetVo.h"

namespace mirevale::pet {

/// Shows the pets that a composition has brought. open<PetComposeResultView>(pets)
class PetComposeResultView : public PopupView {
public:
	PetComposeResultView();

	void setInfo(const std::vector<PetVo>& pets);
	void onEnter() override;
};

} // namespace mirevale::pet
