#include "config/Goods.h"

#include "config/TableReader.h"
#include "config/itemRules.h"

namespace mirevale::Config {

namespace {
void mergeExtension(Items& items) {
	Items extension;
	extension.load("goods_ex", "Goods");
	for (const GoodsRow& row : extension.all()) items.put(row);
}

/// Puts the row's own numbers into its description, where it names them like "{effect}".
void fillNumbers(GoodsRow& row) {
	auto fillNumber = [&](const std::string& name, int value) {
		if (size_t place = row.desc.find(name); place != std::string::npos)
			row.desc.replace(place, name.size(), std::to_string(value));
	};
	fillNumber("{effect}", row.effect);
	for (const auto& [name, member] : goodsAttributes) fillNumber(fmt::format("{{{}}}", name), row.*member);
}
} // namespace

void GoodsRow::expand(Rows<GoodsRow>& rows, const nlohmann::json& rules) {
	if (rules.is_object()) {
		addEquipment(rows, rules.at("equipment"));
		addFashion(rows, rules.at("fashion"));
		addRunes(rows, rules.at("runes"));
		addInscriptions(rows, rules.at("inscriptions"));
		addPets(rows, rules.at("pets"));
		addGuardians(rows, rules.at("chips"));
		mergeExtension(rows);
		addGifts(rows);
	}
	for (GoodsRow& row : rows) {
		if (!row.icon_id) row.icon_id = row.goods_type;
		if (row.desc.find('{') != std::string::npos) fillNumbers(row);
	}
}

void mergeGoodsExtension() { mergeExtension(Goods.loaded()); }

} // namespace mirevale::Config
