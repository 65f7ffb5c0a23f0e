#pragma once

#include "pieces/FurnacePanel.h"
#include "player/PetVo.h"

#include <optional>

namespace mirevale::pet {

/// The furnace's tab in which a pet of seven stars returns to its first level and gives back what raised it.
class PetRebornView : public FurnacePanel {
public:
	PetRebornView();

	/// Shows the panel; nobody is chosen yet.
	void onEnter() override;
	void onExit() override;

private:
	void selectOneByPet(const PetVo* chosen);
	void choose();
	/// Asks what a rebirth gives back, and then for the last word.
	void preview();
	void bearAgain(const PetVo& pet);
	void celebrate();

	std::optional<PetVo> info;
	Orders orders;
};

} // namespace mirevale::pet
