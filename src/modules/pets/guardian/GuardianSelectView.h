#pragma once

#include "modules/pets/guardian/GuardianSelectItem.h"
#include "ui/RowList.h"
#include "ui/ScreenView.h"

namespace mirevale::guardian {

/// The player's guardians, to choose one from, and the chips of which others are made.
class GuardianSelectView : public ScreenView {
public:
	/// What a guardian is chosen for: to fight, to protect an entry of the pet bar (1 to 6), or to be taken apart.
	enum Purpose { ToFight = 0, ToDecompose = 7 };

	GuardianSelectView();

	/// From a guardian's own screen the way leads on to another one and not back there.
	void setInfo(int newPurpose, bool fromDetail = false);
	void onEnter() override;

private:
	void showTab();
	void fillGuardians();
	void fillChips();
	void choose(const GuardianVo& guardian);
	void compose(const ChipVo& chip);
	/// Has a new guardian show itself for a moment.
	void greet(const GuardianVo& made);
	void leave(bool chosen);

	int purpose = ToFight;
	bool detailed = false;
	/// What the rows show; long lists are filled over several ticks.
	std::vector<GuardianVo> guardians;
	Known<std::vector<ChipVo>> chips;
	RowList<GuardianSelectItem> rows;
};

} // namespace mirevale::guardian
