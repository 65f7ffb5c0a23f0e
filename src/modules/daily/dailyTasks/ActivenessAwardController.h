#pragma once

#include "modules/daily/dailyTasks/ActivenessVo.h"
#include "modules/daily/dailyTasks/dailyTasks_lang.h"
#include "ui/BaseController.h"

namespace mirevale::dailyTasks {

/// Knows the day's tasks, claims what they and the chests give, and lights the home screen's mark while something
/// waits.
class ActivenessAwardController : public BaseController {
public:
	ActivenessAwardController();

	Known<ActivenessVo> today{34001, dailyTasks_lang};

	/// Opens the chest of so much activeness.
	void openChest(int value) { claim(34002, value); }
	/// Claims what a task gives.
	void claimTask(int taskId) { claim(34003, taskId); }

	/// Leads to where a task is done; nothing for an unknown one.
	static void goTo(int taskId);

private:
	void claim(int messageId, int what);
};

} // namespace mirevale::dailyTasks
