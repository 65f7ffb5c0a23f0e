#pragma once

#include "base/BaseController.h"
#include "modules/activenessAward/ActivenessVo.h"

namespace mirevale::activenessAward {

inline constexpr TextTable ActivenessWords{"ActivenessWords"};

/// Knows the day's tasks, claims what they and the chests give, and lights the home screen's mark while something
/// waits.
class ActivenessAwardController : public Controller<ActivenessAwardController> {
public:
	ActivenessAwardController();
	void onReconnect() override { getActiveData(); }

	/// The last that the server told.
	ActivenessVo model;

	void onEnter();
	/// Asks how the tasks stand.
	void getActiveData() { AskGame(34001); }
	void response34001();
	/// Opens the chest of so much activeness.
	void getAward(int value) { SendFmtToGame<"h">(34002, value); }
	/// Claims what a task gives.
	void request34003(int taskId) { SendFmtToGame<"h">(34003, taskId); }
	/// Both are answered alike, with what was won.
	void responseAward();

	/// Leads to where a task is done; nothing for an unknown one.
	static void goTo(int taskId);
};

} // namespace mirevale::activenessAward
