#pragma once

#include "modules/battle/fight/SameSceneVo.h"
#include "ui/PopupView.h"
#include "ui/RowList.h"

namespace mirevale::fight {

/// The players whose idle battles run on the same map, and whom the player may plunder.
class FightSameSceneView : public PopupView {
public:
	FightSameSceneView();

	void onEnter() override;

private:
	void show(const SameSceneVo& now);
	static void showRole(Node& cell, const SameSceneVo::Role& role);
	void challenge(const SameSceneVo::Role& role);

	Known<SameSceneVo>& area;
	RowList<> cells;
};

} // namespace mirevale::fight
