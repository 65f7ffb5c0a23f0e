#pragma once

#include "core/engine.h"
#include "engine/scene/Node.h"
#include "modules/daily/dailyTasks/ActivenessVo.h"

namespace mirevale::dailyTasks {

/// One of the day's tasks: what is to be done, how far the player is, what it gives, and the way there. Other events
/// show it in a brief form, without the things that it gives.
class ActivenessAwardItem : public Node {
public:
	explicit ActivenessAwardItem(const Ref<Node>& list, bool newBrief = false);

	void updateView(const TaskVo& task);

private:
	void showGoods();
	/// Leads to where the task is done.
	void go();

	Ref<Node> panel;
	const bool brief;
	TaskVo targetVo;
};

} // namespace mirevale::dailyTasks
