#include "modules/activities/activity/ActivityList.h"

#include "core/Edition.h"

namespace mirevale::activity {

void ActivityList::read(engine::MessageReader& message) {
	// While the store reviews the game there are no activities.
	if (the<Edition>().MIREVALE_EXAMINE) return;
	for (auto [type, time, sign] : message.list<"cic">()) {
		const ActivityState state{time, sign};
		all[type] = state;
		if (time != 0) tabs.push_back({state, type});
	}
	// A month card can be bought, and the flowers looked at, also when they don't run.
	constexpr int monthCard = 6, flowers = 29;
	for (int type : {monthCard, flowers})
		if (auto found = all.find(type); found != all.end() && found->second.act_time == 0)
			tabs.push_back({{ActivityEntry::standby, 0}, type});
}

} // namespace mirevale::activity
