#include "config/GMGoods.h"

#include <nlohmann/json.hpp>

namespace mirevale::Config {

void GMGoodsRow::expand(Rows<GMGoodsRow>& rows, const nlohmann::json& rules) {
	for (const auto& range : rules)
		for (int id = range.at(0); id <= range.at(1).get<int>(); ++id) rows.put({id, range.at(2)});
}

} // namespace mirevale::Config
