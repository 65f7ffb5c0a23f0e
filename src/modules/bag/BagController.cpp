#include "modules/bag/BagController.h"

#include "core/GameContrl.h"
#include "modules/bag/BagEvents.h"

namespace mirevale::bag {

BagController::BagController() { RegisterProtocal(15001, &BagController::response15001); }

void BagController::response15001() {
	int location = ReadFmt<"c">();
	auto goods = ReadList<GoodsVo>();
	auto [used, most, smelted, price] = ReadFmt<"hhii">();

	model.lists[location] = std::move(goods);
	model.bagUseNum = used;
	model.bagMaxNum = most;
	model.fireValue = smelted;
	model.bagUpNeedGolds = price;
	if (!std::exchange(oneTimeSign, true)) the<GameContrl>().state().onRun(48);
	fire(GlobalEventType::GOODS_UPDATE, location);
}

} // namespace mirevale::bag
