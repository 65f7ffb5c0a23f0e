#pragma once

#include "modules/daily/coinPool/PoolVo.h"
#include "ui/RowList.h"
#include "ui/ScreenView.h"

namespace mirevale::coinPool {

/// The pool of coins, those who have won from it, and the ways to draw.
class RewardPoolView : public ScreenView {
public:
	RewardPoolView();
	void onEnter() override;
	void onExit() override;

private:
	/// Counts down until the pool closes, and then asks whether it has.
	void showTime();
	/// Leads home from the closed pool.
	void close();
	void show(const PoolVo& now);
	void showWinners(size_t first, size_t count);
	/// Shows the next few winners.
	void turnPage();
	void draw(int times);

	Known<PoolVo> pool;
	RowList<> rows;
	/// The latest that there were.
	std::vector<WinnerVo> winners;
	size_t page = 0;
	uint32_t shownPool = 0;
};

} // namespace mirevale::coinPool
