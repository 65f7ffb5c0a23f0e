#pragma once

#include "modules/activities/activity/ActivityPage.h"
#include "modules/activities/activity/Ladder.h"

namespace mirevale::activity {

/// The page of an activity that pays in steps.
class LadderPage : public ActivityPage {
protected:
	explicit LadderPage(const Ladder& newLadder);
	void show(const LadderVo& now);
	/// What is known of the ladder: claims are orders of it.
	virtual Orders& claims() = 0;

	const Ladder& ladder;

private:
	void claim(int key);

	PrizeList prizes;
};

/// The page of a ladder whose message this function reads.
template <LadderVo (*readLadder)(engine::MessageReader&)>
class LadderPageOf : public LadderPage {
public:
	explicit LadderPageOf(const Ladder& newLadder)
	    : LadderPage(newLadder)
	    , state(ladder.list, activity_lang, ladder.results) {
		shows(state, [this](const Told& now) { show(now); });
	}

private:
	Orders& claims() override { return state; }

	struct Told : LadderVo {
		void read(engine::MessageReader& message) { LadderVo::operator=(readLadder(message)); }
	};
	Known<Told> state;
};

} // namespace mirevale::activity
