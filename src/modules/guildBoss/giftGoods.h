#pragma once

#include "config/Gift.h"
#include "modules/bag/BaseGoods.h"

#include <vector>

namespace mirevale::guildBoss {

/// What a gift holds; nothing for one that the table lacks.
inline std::vector<bag::BaseGoods> giftGoods(int gift) {
	std::vector<bag::BaseGoods> goods;
	if (const auto* row = Config::Gift.find(gift))
		for (const auto& thing : row->goods) goods.push_back({thing.type_id, thing.num});
	return goods;
}

} // namespace mirevale::guildBoss
