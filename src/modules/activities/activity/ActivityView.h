#pragma once

#include "modules/activities/activity/ActivityController.h"
#include "ui/RowList.h"
#include "ui/ScreenView.h"

namespace mirevale::activity {

class ActivityPage;

/// The activity hub: a strip with a tab for each activity that runs, and the page of the chosen one below it.
class ActivityView : public ScreenView {
public:
	ActivityView();

	/// Sets the activity that it opens at; 0 leaves it to the server, whose list begins with what waits.
	void setInfo(int type) { actId = type; }
	void onEnter() override;
	void onExit() override;

private:
	bool isAwaiting() const override;
	/// Shows the activities that run now.
	void update(const ActivityList& now);
	void showTabs(const ActivityList& now);
	void fillTab(Node& tab, const ActivityEntry& entry);
	void choose(int type);
	/// Moves the strip to where the chosen tab is seen with its neighbours.
	void showTab(double seconds = 0);
	/// Enters the page of the chosen activity, unless it is open already.
	void openPage();
	void showPageState();

	RowList<> tabs;
	std::vector<ActivityEntry> act_list;
	/// All activities that had a tab since the login: each keeps its place among the others.
	std::vector<int> order;
	int actId = 0;
	ActivityPage* page = nullptr;
	/// Whether the page has closed itself. It opens again when the player comes back, or when there may be something
	/// new.
	bool hasEnded = false;
};

} // namespace mirevale::activity
