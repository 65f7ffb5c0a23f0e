#pragma once

#include "modules/pets/summoning/LotteryController.h"
#include "modules/pets/summoning/LotteryItem.h"
#include "ui/BaseView.h"

namespace mirevale::summoning {

/// Has summoned pets arrive: a circle opens, whoever is rare appears alone, and then all stand together. A tap goes on
/// to the next part; only the two buttons below the pets close it, so that nobody misses who has come.
class LotteryResultView : public BaseView {
public:
	LotteryResultView();

	/// Those who came otherwise than by a summons can't be summoned again.
	void showResult(std::vector<DrawnPet> newPets, Draw newDraw = Draw::None);
	void onExit() override;

private:
	/// Ends the part that plays and begins the next one.
	void goOn();
	void openCircle();
	void showAlone(const DrawnPet& pet);
	void showAll();
	void placeCells();
	/// The scale at which a pet stands there.
	float cellSize() const;
	/// Puts everybody in place at once, with the buttons.
	void stand();
	/// The buttons come, and what had to wait is told.
	void endShow();
	void showCost();

	std::vector<DrawnPet> pets;
	Draw draw = Draw::None;
	/// Those who appear alone, the next one last.
	std::vector<DrawnPet> rare;
	std::vector<Ref<LotteryItem>> cells;
	/// Whether all pets stand there.
	bool isComplete = false;
};

} // namespace mirevale::summoning
