#pragma once

#include "base/PopupView.h"
#include "common/RowList.h"

namespace mirevale::escortGoods {

/// What happened to the player's ships.
class RecordView : public PopupView {
public:
	RecordView();

	void onEnter() override;

private:
	void refresh();

	RowList<> rows;
};

} // namespace mirevale::escortGoods
