#pragma once

#include "base/PopupView.h"
#include "modules/bag/PrizeList.h"
#include "modules/kuafujifensai/KuafuduishouVo.h"

namespace mirevale::kuafujifensai {

/// What victories in the points contest bring.
class HuoshengjiangliView : public PopupView {
public:
	HuoshengjiangliView();

private:
	void show(const WinPrizes& now);

	bag::PrizeList list;
};

} // namespace mirevale::kuafujifensai
