#include "modules/activenessAward/ActivenessAwardController.h"

#include "common/Features.h"
#include "common/Marks.h"
#include "modules/activenessAward/ActivenessAwardRewardView.h"
#include "modules/activenessAward/ActivenessAwardView.h"
#include "modules/activenessAward/ActivenessEvents.h"
#include "modules/mainUI/HomeEvents.h"
#include "modules/mainUI/newDay.h"

namespace mirevale::activenessAward {

ActivenessAwardController::ActivenessAwardController() {
	RegisterProtocal(34001, &ActivenessAwardController::response34001);
	RegisterProtocal(34002, &ActivenessAwardController::responseAward);
	RegisterProtocal(34003, &ActivenessAwardController::responseAward);
	the<Features>().announce("activenessAward", [this](int) { onEnter(); });
	listen(HOME_OPENED, [this](bool) { getActiveData(); });
	listen(NEW_DAY, [this] { getActiveData(); });
}

void ActivenessAwardController::onEnter() { open<ActivenessAwardView>(); }

void ActivenessAwardController::response34001() {
	ActivenessVo told;
	told.read(the<GameNet>().message());
	model = std::move(told);
	the<Marks>().light("act_ActivenessAward", model.hasNews());
	fire(GlobalEventType::DAILY_TASK_DATA, model);
}

void ActivenessAwardController::responseAward() {
	// Who is refused sees how it stands: a new day may have begun.
	const bool taken = succeeded(ActivenessWords);
	getActiveData();
	if (!taken) return;
	std::vector<bag::BaseGoods> goods;
	for (auto [type, num] : ReadList<"ii">()) goods.push_back({type, num});
	showReward(goods);
}

void ActivenessAwardController::goTo(int taskId) {
	struct Way {
		const char* feature = "";
		int place = 0;
	};
	constexpr int mysteries = 2, coinShop = 3, chat = 1;
	/// By the tasks' ids, from 1.
	static constexpr Way ways[] = {
	    {"copy"},
	    {"copy"},
	    {"fight"},
	    {"purgatory"},
	    {"arena"},
	    {"arena"},
	    {"gem"},
	    {"magicJewel"},
	    {"lottery"},
	    {"lottery"},
	    {"pet"},
	    {"petCompose"},
	    {"pet"},
	    {"equipFire"},
	    {"pet"},
	    {"pet"},
	    {"guild"},
	    {"guild"},
	    {"guild"},
	    {"fight", chat},
	    {"shop", coinShop},
	    {"shop", mysteries},
	    {"shop", mysteries},
	    {"friends"},
	    {"exploration"},
	    {"escortGoods"},
	};
	if (taskId < 1 || taskId > static_cast<int>(std::size(ways))) return;
	const Way& way = ways[taskId - 1];
	the<Features>().open(way.feature, way.place);
}

} // namespace mirevale::activenessAward
