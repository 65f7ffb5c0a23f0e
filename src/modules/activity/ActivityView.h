#pragma once

#include "base/ScreenView.h"
#include "common/RowList.h"
#include "modules/activity/ActivityController.h"

namespace mirevale::activity {

class ActivityPage;

/// The activity hub: a strip with a tab for each activity that runs, and the page of the chosen one below it.
class ActivityView : public ScreenView {
public:
	ActivityView();

	/// Sets the activity that it opens at; 0 leaves it to the hub.
	void setInfo(int type) {
		actId = type;
		// The hub chooses among what it is told anew.
		if (type == 0) act_list.clear();
	}
	void onEnter() override;
	void onExit() override;

private:
	/// Shows the activities that run now.
	void update();
	void fillTab(Node& tab, const ActivityEntry& entry);
	void choose(int type);
	/// Moves the strip to where the chosen tab is seen with its neighbours.
	void showTab(double seconds);
	/// Enters the page of the chosen activity, anew when it is open already.
	void openPage();
	void showPageState();

	RowList<> tabs;
	/// The tabs in their order, which stays as it is while the hub is open.
	std::vector<ActivityEntry> act_list;
	int actId = 0;
	ActivityPage* page = nullptr;
};

} // namespace mirevale::activity
