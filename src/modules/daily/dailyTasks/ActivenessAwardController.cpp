#include "modules/daily/dailyTasks/ActivenessAwardController.h"

#include "modules/daily/dailyTasks/ActivenessAwardRewardView.h"
#include "modules/daily/dailyTasks/ActivenessAwardView.h"
#include "pieces/won.h"
#include "ui/Features.h"
#include "ui/HomeEvents.h"
#include "ui/Marks.h"
#include "ui/tell.h"

namespace mirevale::dailyTasks {

ActivenessAwardController::ActivenessAwardController() {
	the<Features>().announce("dailyTasks", [](int) { open<ActivenessAwardView>(); });
	// The idle battles count, too.
	today.askEvery(20);
	listen(HOME_SEEN, [this] { today.ask(); });
	follows(today, [](const ActivenessVo& now) { the<Marks>().light("dailyTasks", now.hasNews()); });
}

void ActivenessAwardController::claim(int messageId, int what) {
	today.order({.message = MessageWriter(messageId).write<"h">(what), .done = [](MessageReader& answer, bool here) {
		             std::vector<BaseGoods> goods;
		             for (auto [type, num] : answer.list<"ii">()) goods.push_back({type, num});
		             here ? showReward(goods) : tellWon(goods);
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
	    {"campaign"},
	    {"campaign"},
	    {"fight"},
	    {"tower"},
	    {"arena"},
	    {"arena"},
	    {"badge"},
	    {"treasure"},
	    {"summoning"},
	    {"summoning"},
	    {"pet"},
	    {"petCompose"},
	    {"pet", 0, "点一下精灵穿着的装备，就能强化它"},
	    {"furnace"},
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
	    {"treasureShips"},
	};
	if (taskId < 1 || taskId > static_cast<int>(std::size(ways))) return;
	const Way& way = ways[taskId - 1];
	the<Features>().open(way.feature, way.place);
	tell(way.hint);
}

} // namespace mirevale::dailyTasks
