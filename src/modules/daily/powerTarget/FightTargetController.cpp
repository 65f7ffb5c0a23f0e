#include "modules/daily/powerTarget/FightTargetController.h"

#include "config/Elves.h"
#include "modules/daily/powerTarget/FightTargetView.h"
#include "pieces/HomeIcons.h"
#include "ui/Features.h"
#include "ui/HomeEvents.h"
#include "ui/Marks.h"

namespace mirevale::powerTarget {

namespace {
constexpr auto reached = "powerTarget";
}

void TargetVo::read(engine::MessageReader& message) {
	constexpr int stranger = 600'010;
	std::tie(my_fight, tar_fight, time, pet_id) = message.read<"iiii">();
	if (!Config::Elves.find(pet_id)) pet_id = stranger;
	for (auto [type, num] : message.list<"ii">()) goods_list.push_back({type, num});
}

FightTargetController::FightTargetController() {
	the<Features>().announce("powerTarget", [](int) { open<FightTargetView>(); });
	listen(HOME_SEEN, [this] { sign.ask(); });
	follows(sign, [this](const TargetSign& now) {
		auto& icons = the<HomeIcons>();
		if (now.runs) {
			icons.show(HomeIcon::PowerTarget);
			return target.ask();
		}
		icons.hide(HomeIcon::PowerTarget);
		the<Marks>().putOut(reached);
	});
	follows(target,
	        [this](const TargetVo& now) { the<Marks>().light(reached, sign.orEmpty().runs && now.isReached()); });
}

} // namespace mirevale::powerTarget
