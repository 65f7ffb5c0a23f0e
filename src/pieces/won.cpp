/*
 * Turns goods into toast rows and fills cells with them, taking text, colour and glow from the
 * goods themselves.
 */
#include "pieces/won.h"

#include "core/GameNet.h"
#include "player/GoodsUtils.h"
#include "ui/ColorUtils.h"
#include "ui/tell.h"

namespace mirevale {

void tellWon(const std::vector<BaseGoods>& goods) {
	std::vector<MessageRow> rows;
	for (const auto& each : goods) {
		rows.push_back(GoodsUtils::gained(each.goods_type, each.num));
		rows.back().color = ColorUtils::qualityColor(each.color);
	}
	tell(std::move(rows));
}

void tellUnseen(std::vector<BaseGoods>& won) {
	if (!won.empty() && the<GameNet>().IsGameConnected()) tellWon(won);
	// Emptied even when nothing was told, so a later call can't tell the same prize again.
	won.clear();
}

void showThing(GoodsItem& cell, const BaseGoods& goods) {
	constexpr int best = 5;
	cell.setBaseGoodsInfo(goods);
	cell.setGoodsName(goods.goods_name, goods.color);
	cell.setGlow(goods.color >= best);
}

} // namespace mirevale
