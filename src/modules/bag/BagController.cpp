#include "modules/bag/BagController.h"

#include "core/GameContrl.h"
#include "modules/GlobalEventType.h"

namespace mirevale::bag {

BagController::BagController() { RegisterProtocal(15001, &BagController::response15001); }

void BagController::response15001() {
	int location = ReadFmt<"c">();
	auto goods = ReadList<GoodsVo>();
	auto [used, most, fire, price] = ReadFmt<"hhii">();

	model.lists[location] = std::move(goods);
	model.bagUseNum = used;
	model.bagMaxNum = most;
	model.fireValue = fire;
	model.bagUpNeedGolds = price;
	if (!std::exchange(oneTimeSign, true)) the<GameContrl>().state().onRun(48);
	the<GlobalEventSystem>().Fire(GlobalEventType::GOODS_UPDATE, location);
}

void BagController::onLoginEnd() {
	oneTimeSign = false;
	model = {};
}

} // namespace mirevale::bag
