#pragma once

#include "modules/social/treasureShips/SeaVo.h"
#include "ui/PopupView.h"
#include "ui/RowList.h"

namespace mirevale::treasureShips {

/// What happened to the player's ships.
class RecordView : public PopupView {
public:
	RecordView();

private:
	void show(const std::vector<RecordVo>& now);

	Known<std::vector<RecordVo>> records;
	RowList<> rows;
};

} // namespace mirevale::treasureShips
