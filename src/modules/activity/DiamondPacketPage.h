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
	/// A packet gives what is in it.
	void celebrate();

	RowList<> packets;
	/// The one that was tapped last.
	std::weak_ptr<Node> opened;
};

} // namespace mirevale::activity
