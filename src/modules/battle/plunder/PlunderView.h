#pragma once

#include "modules/battle/plunder/PlunderVo.h"
#include "ui/PopupView.h"
#include "ui/RowList.h"

namespace mirevale::plunder {

/// The players whose idle battles run on the same map, and whom the player may plunder.
class PlunderView : public PopupView {
public:
	PlunderView();

	void onEnter() override;

private:
	void show(const PlunderVo& now);
	static void showRole(Node& cell, const PlunderVo::Role& role);
	void challenge(const PlunderVo::Role& role);

	Known<PlunderVo>& area;
	RowList<> cells;
};

} // namespace mirevale::plunder
