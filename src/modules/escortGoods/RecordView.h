#pragma once

#include "base/PopupView.h"
#include "common/RowList.h"
#include "modules/escortGoods/EscortVo.h"

namespace mirevale::escortGoods {

/// What happened to the player's ships.
class RecordView : public PopupView {
public:
	RecordView();

private:
	void show(const std::vector<RecordVo>& now);

	Known<std::vector<RecordVo>> records;
	RowList<> rows;
};

} // namespace mirevale::escortGoods
