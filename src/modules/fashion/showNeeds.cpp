/*
 * Fills the cost area of a costume tab and switches it on or off. showNeeds compares the coins and
 * one material with what the player owns; offerStep hides the cost and stops the button when no
 * further step is offered.
 */
#include "modules/fashion/showNeeds.h"

#include "common/showCost.h"
#include "modules/bag/BagUtils.h"
#include "modules/bag/GoodsItem.h"
#include "modules/role/ownCoins.h"

namespace mirevale::fashion {

void showNeeds(const Node& cost, int coins, const std::vector<Material>& materials) {
	showCost(*cost.find<Label>("coins"), std::to_string(coins), role::ownCoins() >= coins);
	for (const char* name : {"material", "materialName", "materialNum"})
		cost.find(name)->setVisible(!materials.empty());
	// front() needs at least one element, so an empty list ends here with its three nodes hidden.
	if (materials.empty()) return;
	const auto [type, need] = materials.front();
	const int64_t held = bag::BagUtils::getBagGoodsNumByTypeId(type);
	cost.find<bag::GoodsItem>("material")->setBaseGoodsInfo({type, 1});
	cost.find<bag::GoodsItem>("material")->setInfo(true);
	cost.find<Label>("materialName")->setText(Config::Goods[type].goods_name);
	// Holding 3 of 5 shows 3/5 and passes false; exactly 5 is enough.
	showCost(*cost.find<Label>("materialNum"), fmt::format("{}/{}", held, need), held >= need);
}

void offerStep(const Node& tab, const char* button, bool more) {
	tab.find("cost")->setVisible(more);
	tab.find<Button>(button)->setTouchable(more);
	tab.find<Button>(button)->setBright(more);
}

} // namespace mirevale::fashion
