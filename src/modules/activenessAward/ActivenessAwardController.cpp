#include "modules/activenessAward/ActivenessAwardController.h"

#include "common/Features.h"
#include "common/Marks.h"
#include "common/tell.h"
#include "modules/activenessAward/ActivenessAwardRewardView.h"
#include "modules/activenessAward/ActivenessAwardView.h"
#include "modules/activity/play/won.h"
#include "modules/mainUI/HomeEvents.h"

namespace mirevale::activenessAward {

ActivenessAwardController::ActivenessAwardController() {
	the<Features>().announce("activenessAward", [](int) { open<ActivenessAwardView>(); });
	listen(HOME_OPENED, [this](bool) { today.ask(); });
	follows(today, [](const ActivenessVo& now) { the<Marks>().light("act_ActivenessAward", now.hasNews()); });
}

void ActivenessAwardController::claim(int messageId, int what) {
	today.order({.message = MessageWriter(messageId).write<"h">(what), .done = [](MessageReader& answer, bool here) {
		             std::vector<bag::BaseGoods> goods;
		             for (auto [type, num] : answer.list<"ii">()) goods.push_back({type, num});
		             here ? showReward(goods) : activity::tellWon(goods);
	             }});
}

void ActivenessAwardController::goTo(int taskId) {
	struct Way {
		const char* feature = "";
		int place = 0;
		/// What to do there, when no button says it.
		const char* hint = "";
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
	    {"pet", 0, "点一下精灵穿着的装备，就能强化它"},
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
	tell(way.hint);
}

} // namespace mirevale::activenessAward
