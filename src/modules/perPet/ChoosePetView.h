#pragma once

#include "base/ScreenView.h"
#include "common/RowList.h"
#include "modules/perPet/PerPetVo.h"
#include "modules/pet/PetItem.h"

namespace mirevale::perPet {

/// Who waits in a group, and which pet the player sends there: each keeps what the fights before have left of it.
class ChoosePetView : public ScreenView {
public:
	ChoosePetView();

	void onEnter() override;

private:
	/// A pet of the team with the sign of who can't fight.
	struct Cell : Node {
		Cell();
		Ref<pet::PetItem> item = make<pet::PetItem>();
		Ref<Picture> sign = make<Picture>();
	};

	void showMonsters();
	void showPets();
	/// The state of the chosen pet; nothing before it is known.
	const PetStateVo* chosen() const;
	void showChosen();
	void fight();

	RowList<Cell> cells;
};

} // namespace mirevale::perPet
