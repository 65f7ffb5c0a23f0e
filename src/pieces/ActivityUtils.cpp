#include "pieces/ActivityUtils.h"

#include "config/Gift.h"
#include "player/RoleController.h"

namespace mirevale::ActivityUtils {

namespace {

std::vector<BaseGoods> contents(int gift, bool pets) {
	std::vector<BaseGoods> all;
	const auto* row = Config::Gift.find(gift);
	if (!row) return all;
	const auto* role = mainRole();
	for (const auto& thing : row->goods) {
		if (thing.job != 0 && (!role || thing.job != role->job)) continue;
		if (!Config::Goods.find(thing.type_id)) continue;
		auto& goods = all.emplace_back(thing.type_id, thing.num);
		goods.god_equip = thing.god_equip;
		if (pets) goods.color = thing.level;
	}
	return all;
}

} // namespace

std::vector<BaseGoods> getGoodsInfo(int gift) { return contents(gift, false); }

std::vector<BaseGoods> getPetInfo(int gift) { return contents(gift, true); }

} // namespace mirevale::ActivityUtils
