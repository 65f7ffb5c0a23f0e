#pragma once

#include "modules/challenges/tower/TowerVo.h"
#include "ui/PopupView.h"

namespace mirevale::tower {

/// What a sweep has brought, floor by floor.
class PurgatoryFastView : public PopupView {
public:
	PurgatoryFastView();

	void setInfo(std::vector<SweptFloor> newFloors);
	void onEnter() override;

private:
	void insertReward(const SweptFloor& floor);
	/// Everything is told, and the player may go.
	void finish(bool done);

	std::vector<SweptFloor> floors;
	size_t next = 0;
};

} // namespace mirevale::tower
