#pragma once

#include "base/PopupView.h"
#include "common/RowList.h"
#include "modules/bag/BaseGoods.h"
#include "modules/pet/PetVo.h"

namespace mirevale::pet {

/// Shows what a pet's rebirth gives back, and asks for the last word. open<PetRebornRewardView>(pet, rewards, [this] {
/// go(); })
class PetRebornRewardView : public PopupView {
public:
	PetRebornRewardView();

	void setInfo(const PetVo& newPet, const std::vector<bag::BaseGoods>& rewards, std::function<void()> newConfirmed);

private:
	PetVo pet;
	std::function<void()> confirmed;
	RowList<> rows;
};

} // namespace mirevale::pet
