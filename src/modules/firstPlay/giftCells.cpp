#include "modules/firstPlay/giftCells.h"

#include "config/Gift.h"
#include "modules/bag/GoodsItem.h"
#include "modules/role/RoleController.h"

namespace mirevale::firstPlay {

void showGifts(Node& holder, const std::vector<int>& gifts) {
	constexpr float apart = 124;
	holder.removeChildren();
	const auto* role = role::mainRole();
	std::vector<Ref<bag::GoodsItem>> cells;
	for (int gift : gifts) {
		const auto* row = Config::Gift.find(gift);
		if (!row) continue;
		for (const auto& item : row->goods) {
			if (item.job != 0 && (!role || item.job != role->job)) continue;
			auto cell = make<bag::GoodsItem>();
			bag::BaseGoods goods(item.type_id, item.num);
			cell->setBaseGoodsInfo(goods);
			cell->setGoodsName(goods.goods_name, goods.color);
			cell->setInfo(true);
			cells.push_back(cell);
			holder.add(cell);
		}
	}
	float x = (holder.size().width - apart * static_cast<float>(cells.size() - 1)) / 2;
	for (auto& cell : cells) {
		cell->setPosition(x, holder.size().height / 2);
		x += apart;
	}
}

} // namespace mirevale::firstPlay
