#include "modules/activity/play/won.h"

#include "common/ColorUtils.h"
#include "common/tell.h"
#include "core/GameNet.h"
#include "modules/bag/GoodsUtils.h"

namespace mirevale::activity {

void tellWon(const std::vector<bag::BaseGoods>& goods) {
	std::vector<MessageRow> rows;
	for (const auto& each : goods) {
		rows.push_back(bag::GoodsUtils::gained(each.goods_type, each.num));
		rows.back().color = ColorUtils::getRgbaColor(each.color + 1);
	}
	tell(std::move(rows));
}

void tellUnseen(std::vector<bag::BaseGoods>& won) {
	if (!won.empty() && the<GameNet>().IsGameConnected()) tellWon(won);
	won.clear();
}

void showThing(bag::GoodsItem& cell, const bag::BaseGoods& goods) {
	constexpr int best = 5;
	cell.setBaseGoodsInfo(goods);
	cell.setGoodsName(goods.goods_name, goods.color);
	cell.setGlow(goods.color >= best);
}

} // namespace mirevale::activity
