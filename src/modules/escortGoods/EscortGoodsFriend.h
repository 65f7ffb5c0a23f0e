#pragma once

#include "base/PopupView.h"
#include "common/RowList.h"
#include "modules/escortGoods/EscortVo.h"

namespace mirevale::escortGoods {

/// Friends whose ships are being robbed and who can still be helped.
class EscortGoodsFriend : public PopupView {
public:
	EscortGoodsFriend();

	void onEnter() override;

private:
	void showFriend();
	void fill(Node& row, const RescueVo& rescue);

	RowList<> rows;
};

} // namespace mirevale::escortGoods
