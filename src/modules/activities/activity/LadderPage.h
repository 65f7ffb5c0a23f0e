#pragma once

#include "modules/activities/activity/ActivityPage.h"
#include "modules/activities/activity/Ladder.h"

namespace mirevale::activity {

/// The page of an activity that pays in steps.
class LadderPage : public ActivityPage {
public:
	explicit LadderPage(const Ladder& newLadder);

private:
	/// A message that only the ladder itself can read.
	struct Told {
		void read(engine::MessageReader& message) { body = message.unread(); }
		std::string body;
	};

	void show(const LadderVo& now);
	void claim(int key);

	const Ladder& ladder;
	Known<Told> state;
	PrizeList prizes;
};

} // namespace mirevale::activity
