#pragma once

#include "modules/social/marriage/CoupleVo.h"
#include "modules/social/marriage/MarryView.h"

namespace mirevale::marriage {

/// The player's own proposal, until it is answered.
class CoupleProposeView : public MarryView {
public:
	/// The message that proposes.
	static constexpr int proposing = 61104;

	CoupleProposeView();

	void setInfo(const CoupleVo& newTarget);
	/// Whose answer the player waits for, or nothing.
	const Key* waitsFor() const { return isCounting() || Orders::isOrdering(proposing) ? &target.key : nullptr; }
	/// The proposal has gone out: so many seconds are left for an answer.
	void wait(const CoupleVo& whom, int seconds);
	void answered(bool yes, const std::string& name, int number);
	/// The proposal couldn't go out, or the player has married somebody else.
	void withdraw();

private:
	void timeIsUp() override {
		MarryView::timeIsUp();
		withdraw();
	}

	CoupleVo target;
};

} // namespace mirevale::marriage
