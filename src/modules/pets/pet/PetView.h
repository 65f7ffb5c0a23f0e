#pragma once

#include "engine/ui/PageView.h"
#include "modules/pets/pet/PetGear.h"
#include "modules/pets/pet/PetLoadout.h"
#include "modules/pets/pet/RolePart.h"
#include "pieces/PetBar.h"
#include "pieces/PetFigure.h"
#include "ui/ScreenView.h"

namespace mirevale::pet {

/// The screen that players know best: the team along the top, one pet alive in the middle, and around it what it wears
/// and takes into battle. Its other tab shows the trainer in the same way.
class PetView : public ScreenView {
public:
	/// Places to open it at: an entry of the team, 1 to 6, or the trainer; 0 is where it was left.
	enum Place { Role = 8 };

	PetView();

	void setInfo(int place);
	void onEnter() override;

private:
	/// The chosen pet, or nothing while none fights.
	const PetVo* pet() const;
	/// Brings everything up to date with the team.
	void refresh();
	void choose(int entry);
	/// Asks for the chosen pet's skills and rune stones.
	void ask();
	void showPages();
	void showPet();
	void showHeader();
	/// Turns to the chosen tab: the pet or the trainer.
	void showTab();
	/// Does something with the chosen pet, if there is one.
	void onPet(const char* button, std::function<void(const PetVo&)> action);

	Ref<PetBar> bar;
	Ref<PageView> pages;
	std::vector<Ref<PetFigure>> figures;
	PetLoadout loadout;
	PetGear gear;
	RolePart rolePart;
	int select = 1;
	bool role = false;
	/// Whether the bar may still go to what is marked: nobody was chosen, the pets are on their way, and it hasn't
	/// moved.
	bool isNew = false;
	/// That of the motes around the pet.
	int element = 0;
};

} // namespace mirevale::pet
