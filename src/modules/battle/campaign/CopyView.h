#pragma once

#include "modules/battle/campaign/CopyItem.h"
#include "modules/battle/campaign/CopyVo.h"
#include "ui/RowList.h"
#include "ui/ScreenView.h"

#include <optional>

namespace mirevale::campaign {

/// The towns of one region, where the player chooses a place for the idle battle and a boss to fight.
class CopyView : public ScreenView {
public:
	CopyView();

	/// Shows the towns of a region, or with 0 those around the player. The win rate, if it is known, tells whether the
	/// newest boss can be beaten.
	void setInfo(std::optional<int> rate, int capture);
	void onEnter() override;

private:
	void show(const CopyVo& now);

	std::optional<int> winRate;
	int region = 0;
	/// The newest town to which the list was scrolled; until another one opens, the player scrolls.
	int sought = 0;
	Ref<ScrollView> list;
	RowList<CopyItem> items;
};

} // namespace mirevale::campaign
