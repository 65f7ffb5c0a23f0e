#include "modules/trainer/fashion/showNeeds.h"

#include "pieces/GoodsItem.h"
#include "player/BagUtils.h"
#include "player/ownCoins.h"
#include "ui/showCost.h"

namespace mirevale::fashion {

void showNeeds(const Node& cost, int coins, const std::vector<Material>& materials) {
	showCost(*cost.find<Label>("coins"), std::to_string(coins), ownCoins() >= coins);
	for (const char* name : {"material", "materialName", "materialNum"})
		cost.find(name)->setVisible(!materials.empty());
	if (materials.empty()) return;
	const auto [type, need] = materials.front();
	const int64_t held = BagUtils::getBagGoodsNumByTypeId(type);
	cost.find<GoodsItem>("material")->setBaseGoodsInfo({type, 1});
	cost.find<GoodsItem>("material")->setInfo(true);
	cost.find<Label>("materialName")->setText(Config::Goods[type].goods_name);
	showCost(*cost.find<Label>("materialNum"), fmt::format("{}/{}", held, need), held >= need);
}

void offerStep(const Node& tab, const char* button, bool more) {
	tab.find("cost")->setVisible(more);
	tab.find<Button>(button)->setTouchable(more);
	tab.find<Button>(button)->setBright(more);
}

} // namespace mirevale::fashion
