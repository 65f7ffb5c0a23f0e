#pragma once

#include "common/RowList.h"
#include "modules/activity/ActivityPage.h"

namespace mirevale::activity {

/// A packet of diamonds for each day of the activity.
class DiamondPacketPage : public ActivityPage {
public:
	DiamondPacketPage();

private:
	void show();
	void fill(Node& packet, int event, int day, int golds, int status);

	RowList<> packets;
};

} // namespace mirevale::activity
