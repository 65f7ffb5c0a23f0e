/*
 * Leads the power target in two steps. Opening the home screen asks for sign, which tells whether
 * a target runs; if so, the icon appears and target is asked for, whose answer sets the mark.
 */
#include "modules/fightTarget/FightTargetController.h"

#include "common/Features.h"
#include "common/Marks.h"
#include "config/Elves.h"
#include "modules/fightTarget/FightTargetView.h"
#include "modules/mainUI/HomeEvents.h"
#include "modules/mainUI/HomeIcons.h"

namespace mirevale::fightTarget {

namespace {
constexpr auto reached = "fightTarget_reached";
}

void TargetVo::read(engine::MessageReader& message) {
	constexpr int stranger = 600'010;
	std::tie(my_fight, tar_fight, time, pet_id) = message.read<"iiii">();
	// An id without a row in Elves is replaced, so later lookups don't meet it.
	if (!Config::Elves.find(pet_id)) pet_id = stranger;
	// Rewards are appended, so read needs a fresh TargetVo.
	for (auto [type, num] : message.list<"ii">()) goods_list.push_back({type, num});
}

FightTargetController::FightTargetController() {
	the<Features>().announce("fightTarget", [](int) { open<FightTargetView>(); });
	listen(HOME_OPENED, [this](bool) { sign.ask(); });
	follows(sign, [this](const TargetSign& now) {
		auto& icons = the<mainUI::HomeIcons>();
		if (now.runs) {
			icons.show(mainUI::HomeIcon::PowerTarget);
			return target.ask();
		}
		icons.hide(mainUI::HomeIcon::PowerTarget);
		// No target is asked for in this case, so the mark has to go out here.
		the<Marks>().putOut(reached);
	});
	follows(target, [this](const TargetVo& now) {
		// The target's answer may come after sign has changed, hence the second look at runs.
		the<Marks>().light(reached, sign.orEmpty().runs && now.isReached());
	});
}

} // namespace mirevale::fightTarget
