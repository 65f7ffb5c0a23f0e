#include "modules/fightTarget/FightTargetController.h"

#include "common/Features.h"
#include "common/Marks.h"
#include "common/tell.h"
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
	if (!Config::Elves.find(pet_id)) pet_id = stranger;
	for (auto [type, num] : message.list<"ii">()) goods_list.push_back({type, num});
}

FightTargetController::FightTargetController() {
	RegisterProtocal(65100, &FightTargetController::response65100);
	RegisterProtocal(65101, &FightTargetController::response65101);
	RegisterProtocal(65102, &FightTargetController::response65102);
	RegisterProtocal(65103, &FightTargetController::response65103);
	the<Features>().announce("fightTarget", [](int) { open<FightTargetView>(); });
	listen(HOME_OPENED, [this](bool) { request65100(); });
}

void FightTargetController::response65100() {
	constexpr int runs = 1;
	auto& icons = the<mainUI::HomeIcons>();
	if (ReadFmt<"c">() == runs) {
		icons.show(mainUI::HomeIcon::PowerTarget);
		return request65101();
	}
	the<Marks>().putOut(reached);
	icons.hide(mainUI::HomeIcon::PowerTarget);
}

void FightTargetController::response65101() {
	TargetVo target;
	target.read(the<GameNet>().message());
	the<Marks>().light(reached, target.my_fight >= target.tar_fight);
	fire(MAIN_UPDATE, target);
}

void FightTargetController::response65102() {
	if (!succeeded(fightTarget_lang)) return;
	request65100();
	tell(fightTarget_lang["givenUp"]);
}

void FightTargetController::response65103() {
	if (!succeeded(fightTarget_lang)) return;
	request65100();
	tell(fightTarget_lang.result(1));
}

} // namespace mirevale::fightTarget
