#pragma once

#include "base/ScreenView.h"
#include "engine/ui/LoadingBar.h"
#include "engine/ui/PageView.h"
#include "modules/pet/PetFigure.h"
#include "modules/pet/PetUtils.h"

namespace mirevale::pet {

/// Feeds the fighting pets with energy crystals, for one level or for ten. What a press takes stands above its button.
class PetUpLevelView : public ScreenView {
public:
	PetUpLevelView();

	/// Shows the n-th fighting pet, counted from 1.
	void setInfo(int position) { select = position; }
	void onEnter() override;
	void onExit() override;

private:
	/// The pet that is shown, or nothing when none fights.
	const PetVo* pet() const;
	void refresh();
	void showPages();
	/// Shows the crystals in the bag and asks what a level more would bring.
	void showCrystals();
	/// Shows the attributes now and after the next level.
	void refreshText(const PetVo& next);
	void showExp();
	void upLevel(int levels);
	/// Has the crystals fly to the pet, which shines when it has a new level.
	void celebrate(bool newLevel);

	int select = 1;
	Ref<PageView> pages;
	std::vector<Ref<PetFigure>> figures;
	Ref<LoadingBar> bar;
	/// The pet as it was shown last, to see what has changed.
	PetVo shown;
};

} // namespace mirevale::pet
