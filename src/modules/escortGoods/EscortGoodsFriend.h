#pragma once

#include "base/PopupView.h"
#include "common/RowList.h"
#include "modules/escortGoods/EscortVo.h"

namespace mirevale::escortGoods {

/// Friends whose ships are being robbed and who can still be helped.
class EscortGoodsFriend : public PopupView {
public:
	EscortGoodsFriend();

private:
	/// Shows those who can still be helped.
	void show(std::vector<RescueVo> now);
	void fill(Node& row, const RescueVo& rescue);

	Known<std::vector<RescueVo>> rescues;
	RowList<> rows;
};

} // namespace mirevale::escortGoods
