#pragma once

#include "config/Table.h"

namespace mirevale::Config {

/// A stack of a full stock of items, for trying things out in development.
struct GMGoodsRow {
	int type_id = 0, num = 0;

	FIELDS(type_id, num);
	static void expand(Rows<GMGoodsRow>& rows, const nlohmann::json& rules);
};

inline constexpr Table<"gm_goods", "GMGoods", GMGoodsRow> GMGoods;

} // namespace mirevale::Config
