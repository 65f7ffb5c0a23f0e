#pragma once

#include "modules/pet/CrystalView.h"

namespace mirevale::troop {

/// Feeds the reinforcement slots with energy crystals; their pets show which slot.
class TroopUpLevelView : public pet::CrystalView {
public:
	TroopUpLevelView();

private:
	const std::vector<pet::PetVo>& pets() const override;
	Growth growthOf(const pet::PetVo& pet) const override;
	void feed(const pet::PetVo& pet, const std::vector<pet::RuneMeal::Stack>& crystals) override;
	void showNext(const pet::PetVo& pet, const std::vector<pet::PetUtils::Crystals>& plan) override;
	/// The level that a slot reaches with these crystals.
	static int levelAfter(Growth growth, const std::vector<pet::PetUtils::Crystals>& plan);
};

} // namespace mirevale::troop
