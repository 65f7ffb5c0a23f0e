#pragma once

#include "modules/pets/troop/TroopItem.h"
#include "ui/ScreenView.h"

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

	std::vector<Ref<TroopItem>> cells;
};

} // namespace mirevale::troop
