#include "config/Scene.h"

#include <nlohmann/json.hpp>

namespace mirevale::Config {

void SceneRow::expand(Rows<SceneRow>& rows, const nlohmann::json& rules) {
	std::vector<std::pair<int, int>> first = rules.at("first_levels");
	int span = rules.at("levels_a_map"), last = 0;
	for (size_t i = 0; i < rows.all().size(); ++i) {
		SceneRow& map = *rows.find(rows.all()[i].id);
		std::tie(map.lv_down, map.lv_up) = i < first.size() ? first[i] : std::pair(last + 1, last + span);
		last = map.lv_up;
	}
}

} // namespace mirevale::Config
