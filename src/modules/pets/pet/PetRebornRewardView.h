#pragma once

#include "player/BaseGoods.h"
#include "player/PetVo.h"
#include "ui/PopupView.h"
#include "ui/RowList.h"

namespace mirevale::pet {

/// Shows what a pet's rebirth gives back, and asks for the last word. open<PetRebornRewardView>(pet, rewards, [this] {
/// go(); })
class PetRebornRewardView : public PopupView {
public:
	PetRebornRewardView();

	void setInfo(const PetVo& newPet, const std::vector<BaseGoods>& rewards, std::function<void()> newConfirmed);

private:
	PetVo pet;
	std::function<void()> confirmed;
	RowList<> rows;
};

} // namespace mirevale::pet
