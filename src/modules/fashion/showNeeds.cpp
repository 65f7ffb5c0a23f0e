#include "modules/fashion/showNeeds.h"

#include "modules/bag/BagUtils.h"
#include "modules/bag/GoodsItem.h"
#include "modules/equip/showCost.h"
#include "modules/role/RoleController.h"

namespace mirevale::fashion {

void showNeeds(const Node& cost, int coins, const std::vector<Material>& materials) {
	const auto* role = role::mainRole();
	equip::showCost(*cost.find<Label>("coins"), std::to_string(coins), role && int64_t(role->coins) >= coins);
	for (const char* name : {"material", "materialName", "materialNum"})
		cost.find(name)->setVisible(!materials.empty());
	if (materials.empty()) return;
	const auto [type, need] = materials.front();
	const int64_t held = bag::BagUtils::getBagGoodsNumByTypeId(type);
	cost.find<bag::GoodsItem>("material")->setBaseGoodsInfo({type, 1});
	cost.find<bag::GoodsItem>("material")->setInfo(true);
	cost.find<Label>("materialName")->setText(Config::Goods[type].goods_name);
	equip::showCost(*cost.find<Label>("materialNum"), fmt::format("{}/{}", held, need), held >= need);
}

void offerStep(const Node& tab, const char* button, bool more) {
	tab.find("cost")->setVisible(more);
	tab.find<Button>(button)->setTouchable(more);
	tab.find<Button>(button)->setBright(more);
}

} // namespace mirevale::fashion
