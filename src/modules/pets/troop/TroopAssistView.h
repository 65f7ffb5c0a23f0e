#pragma once

#include "modules/pets/troop/TroopAssistItem.h"
#include "ui/RowList.h"
#include "ui/ScreenView.h"

namespace mirevale::troop {

/// What the level that all reinforcements have reached brings, and the next one; below, how far each of them is. A tap
/// on one leads to its crystals.
class TroopAssistView : public ScreenView {
public:
	TroopAssistView();

private:
	void setViewInfo(const TroopAssistInfo& info);

	RowList<TroopAssistItem> items;
};

} // namespace mirevale::troop
