#pragma once

#include "modules/pets/pet/CrystalView.h"

namespace mirevale::pet {

/// Feeds the fighting pets with energy crystals.
class PetUpLevelView : public CrystalView {
public:
	PetUpLevelView();

private:
	const std::vector<PetVo>& pets() const override { return the<PetController>().model.pet_fight_list; }
	Growth growthOf(const PetVo& pet) const override;
	void feed(const PetVo& pet, const std::vector<RuneMeal::Stack>& crystals) override;
	void showNext(const PetVo& pet, const std::vector<PetUtils::Crystals>& plan) override;
	/// Shows the attributes now and after the next level.
	void refreshText(const PetVo& next);

	/// What the pet would be then.
	struct Next {
		void read(MessageReader& answer) {
			const auto [result, unused] = answer.read<"ci">();
			if (result == success) pet = answer.read<PetVo>();
		}
		std::optional<PetVo> pet;
	};
	Known<Next> preview;
	/// The crystals that the next level takes.
	std::vector<RuneMeal::Stack> meal;
};

} // namespace mirevale::pet
