#include "config/Hell.h"

#include <nlohmann/json.hpp>

namespace mirevale::Config {

void HellRow::expand(Rows<HellRow>& rows, const nlohmann::json& rules) {
	int first = rules.at("first_level"), last = rules.at("last_level"), floors = static_cast<int>(rows.all().size());
	for (int floor = 1; floor <= floors; ++floor)
		rows.find(floor)->level = first + (last - first) * (floor - 1) / std::max(1, floors - 1);
}

} // namespace mirevale::Config
