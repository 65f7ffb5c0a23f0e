#include "config/Equipment.h"

#include "config/TableReader.h"

#include <nlohmann/json.hpp>

namespace mirevale::Config {

void GodEquipPropRow::expand(Rows<GodEquipPropRow>& rows, const nlohmann::json& rules) {
	int width = rules.at("levelsInBand"), highest = rules.at("highestLevel");
	for (int experience : rules.at("experience")) {
		GodEquipPropRow row;
		for (int start = 0; start < highest; start += width)
			row.bands.push_back({std::max(start, 1), start + width - 1, experience});
		rows.put(std::move(row));
	}
}

void GodGoodsRow::expand(Rows<GodGoodsRow>& rows, const nlohmann::json& rules) {
	int tier = 0;
	for (int level : rules.at("levels")) {
		GodGoodsRow row{level, {}};
		++tier;
		for (int godType : {1, 2}) {
			int slot = 0;
			for (const auto& properties : rules.at("properties")) {
				GodPiece piece{rules.at("firstItem").get<int>() + slot++ * 100 + tier - 1, godType, {}};
				for (int i = 0; i < godType; ++i)
					piece.properties.push_back({properties.at(i).at(0), properties[i].at(1)});
				row.pieces.push_back(std::move(piece));
			}
		}
		rows.put(std::move(row));
	}
}

void GodGoodsCostRow::expand(Rows<GodGoodsCostRow>& rows, const nlohmann::json& rules) {
	GodGoodsCostRow row;
	if (!readValue(rules.at("prices"), row.prices)) throw std::invalid_argument("prices");
	for (row.level = rules.at("from"); row.level <= rules.at("to"); row.level += rules.at("step").get<int>())
		rows.put(row);
}

} // namespace mirevale::Config
