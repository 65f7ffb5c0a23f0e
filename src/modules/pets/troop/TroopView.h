#pragma once

#include "modules/pets/troop/TroopItem.h"
#include "ui/ScreenView.h"

#include <map>

namespace mirevale::troop {

/// The reinforcements around their trainer, and how much they strengthen the team.
class TroopView : public ScreenView {
public:
	TroopView();

	void onEnter() override;

private:
	void refresh();
	/// Shows how many pets guard the team in each group, and what the next one would add.
	void showGuards();
	/// Has the player choose a pet for a slot, or tells when it opens.
	void choose(int slot);
	/// Whether a pet may go into a slot: another of its family may only stand in that very slot.
	bool fits(const PetVo& pet, int slot) const;

	std::vector<Ref<TroopItem>> cells;
	/// The pets that were sent into slots, until the server has answered.
	std::map<int, PetVo> joining;
};

} // namespace mirevale::troop
