#pragma once

#include "base/BaseController.h"
#include "modules/mainUI/HomeIcons.h"

#include <map>
#include <vector>

namespace mirevale::activity {

/// The list of activities has come.
inline constexpr EventId<> ACTIVITY_ALL;

/// An activity of the hub.
struct ActivityEntry : mainUI::ActivityState {
	int act_id = 0;
	/// The time of an activity that keeps its tab while it doesn't run.
	static constexpr int standby = -1;
};

/// Knows which activities run now, and opens the hub.
class ActivityController : public Controller<ActivityController> {
public:
	ActivityController();
	/// A prize may have been taken, or a top-up counted, while the link was gone.
	void onReconnect() override { request30090(); }

	struct Model {
		/// All that the server has told of, by their types.
		std::map<int, mainUI::ActivityState> act_list;
		/// Those with a tab in the hub, in its order.
		std::vector<ActivityEntry> openList;

		bool runs(int type) const {
			auto found = act_list.find(type);
			return found != act_list.end() && found->second.act_time != 0;
		}
	} model;

	/// Opens the hub, at an activity if one is given.
	void onEnter(int type = 0);
	/// Opens an activity wherever it belongs: its tab of the hub or its own screen.
	void openActivityById(int type);

	/// Asks for the list of activities.
	void request30090() { AskGame(30090); }
	void response30090();
	/// Asks what is doubled now.
	void request30030() { AskGame(30030); }
	void response30030();
	/// Nothing that a player sees.
	void response30415() {}
};

} // namespace mirevale::activity
