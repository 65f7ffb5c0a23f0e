#pragma once

#include "modules/activities/activity/activity_lang.h"
#include "modules/activities/activity/play/DrawsVo.h"
#include "modules/activities/activity/play/PackVo.h"
#include "ui/BaseController.h"

namespace mirevale::activity {

/// Adds the wheels, shops, rankings and games to the activities, and knows what the home screen shows of them.
class PlayController : public BaseController {
public:
	PlayController();

	/// What the shop of a new server sells, and that of merged servers.
	Known<std::vector<NewPackVo>> newPacks{30000, activity_lang};
	Known<std::vector<MergedPackVo>> mergedPacks{30370, activity_lang};
	/// Who summons the most pets.
	Known<DrawsVo> draws{30180, activity_lang};

private:
	/// Shows the icons of the shops that sell something. The merged servers' shop takes the other one's place.
	void showIcons();
};

} // namespace mirevale::activity
