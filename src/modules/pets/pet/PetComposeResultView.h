#pragma once

#include "player/PetVo.h"
#include "ui/PopupView.h"

namespace mirevale::pet {

/// Shows the pets that a composition or a super evolution has brought. open<PetComposeResultView>(pets)
class PetComposeResultView : public PopupView {
public:
	PetComposeResultView();

	void setInfo(const std::vector<PetVo>& pets, std::string title = "合成成功");
	void onEnter() override;
};

} // namespace mirevale::pet
