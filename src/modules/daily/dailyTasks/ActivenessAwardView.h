#pragma once

#include "modules/daily/dailyTasks/ActivenessAwardItem.h"
#include "ui/RowList.h"
#include "ui/ScreenView.h"

namespace mirevale::dailyTasks {

/// What there is to do today: the tasks, and the chests that their activeness opens.
class ActivenessAwardView : public ScreenView {
public:
	ActivenessAwardView();
	void onEnter() override;

private:
	void show(const ActivenessVo& now);

	/// The list comes a row at a time when it is first seen.
	RowList<ActivenessAwardItem> rows;
	std::vector<TaskVo> tasks;
};

} // namespace mirevale::dailyTasks
