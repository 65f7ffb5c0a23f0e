#pragma once

#include "modules/activity/ActivityPage.h"
#include "modules/bag/PrizeList.h"

namespace mirevale::activity {

/// Each threshold of top-ups opens a red packet, which gives back a part of them.
class RedPacketPage : public ActivityPage {
public:
	RedPacketPage();
	void onExit() override;

private:
	void show();
	void claim();
	void opened();
	void shake();
	/// Whether the answer to a claim is still to come.
	bool isClaiming() const;

	std::optional<bag::Prize::State> state;
	/// The number of the latest claim's request; 0 before the first one.
	uint64_t latestClaim = 0;
};

} // namespace mirevale::activity
