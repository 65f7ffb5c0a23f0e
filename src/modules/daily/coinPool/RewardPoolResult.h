#pragma once

#include "modules/daily/coinPool/PoolVo.h"
#include "ui/PopupView.h"

#include <deque>

namespace mirevale::coinPool {

/// Shows what was won from the pool, one prize after another.
class RewardPoolResult : public PopupView {
public:
	RewardPoolResult();
	/// More prizes wait behind those that are still to be shown.
	void setInfo(std::vector<PrizeVo> prizes);
	void onEnter() override;
	void onExit() override;

private:
	void showFirst();

	std::deque<PrizeVo> waiting;
};

} // namespace mirevale::coinPool
