#include "config/Talent.h"

#include <nlohmann/json.hpp>

namespace mirevale::Config {

void TalentRow::expand(Rows<TalentRow>& rows, const nlohmann::json& rules) {
	for (const nlohmann::json& rank : rules.at("ranks")) {
		int id = rank.at("first");
		for (const nlohmann::json& blessing : rules.at("blessings")) {
			TalentRow row;
			row.id = id++;
			row.name = rank.at("name").get<std::string>() + blessing.at(0).get<std::string>() + "祝福";
			row.effect = blessing.at(1);
			row.value = rank.at("value");
			rows.put(std::move(row));
		}
	}
	for (const TalentTreeRow& place : TalentTree) {
		for (int level = 1; level <= TalentTreeRow::levels; ++level) {
			TalentRow row;
			row.id = place.talent(level);
			row.name = place.name;
			row.effect = place.effect;
			row.value = place.value * level;
			rows.put(std::move(row));
		}
	}
	for (const TalentRow& row : rows.all()) {
		const nlohmann::json& effect = rules.at("effects").at(row.effect);
		TalentRow& talent = *rows.find(row.id);
		if (!row.icon) talent.icon = effect.at(0);
		if (row.desc.empty()) talent.desc = fmt::format(fmt::runtime(effect.at(1).get<std::string>()), row.value);
	}
}

} // namespace mirevale::Config
