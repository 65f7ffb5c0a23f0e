#pragma once

#include "modules/pets/pet/CrystalView.h"

namespace mirevale::troop {

/// Feeds the reinforcement slots with energy crystals; their pets show which slot.
class TroopUpLevelView : public pet::CrystalView {
public:
	TroopUpLevelView();

private:
	const std::vector<PetVo>& pets() const override;
	Growth growthOf(const PetVo& pet) const override;
	void feed(const PetVo& pet, const std::vector<RuneMeal::Stack>& crystals) override;
	void showNext(const PetVo& pet, const std::vector<PetUtils::Crystals>& plan) override;
	/// The level that a slot reaches with these crystals.
	static int levelAfter(Growth growth, const std::vector<PetUtils::Crystals>& plan);
};

} // namespace mirevale::troop
