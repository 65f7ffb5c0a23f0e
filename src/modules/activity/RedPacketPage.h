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

	std::optional<bag::Prize::State> state;
	/// Whether a claim may be sent: not from one until its question is answered.
	bool getBack = true;
};

} // namespace mirevale::activity
