#pragma once

#include "base/PopupView.h"
#include "modules/bag/PrizeList.h"

namespace mirevale::kuafujifensai {

/// What victories in the points contest bring.
class HuoshengjiangliView : public PopupView {
public:
	HuoshengjiangliView();

	void onEnter() override;

private:
	void setInfo();

	bag::PrizeList list;
};

} // namespace mirevale::kuafujifensai
