#include "config/itemRules.h"

#include <cmath>

namespace mirevale::Config {

namespace {

void setAttribute(GoodsRow& row, const std::string& key, double value) {
	for (const auto& [name, member] : goodsAttributes)
		if (name == key) row.*member = static_cast<int>(std::lround(value));
}

} // namespace

void addEquipment(Items& items, const Rules& rules) {
	int quality = 0;
	for (const Rules& look : rules.at("qualities")) {
		int slot = 0;
		for (const Rules& kind : rules.at("slots")) {
			int first = (10 + quality) * 10000 + ++slot * 100 + 1;
			const Rules& nouns = kind.at("nouns");
			int tier = 0;
			for (const Rules& series : rules.at("tiers")) {
				int noun = tier % static_cast<int>(nouns.size());
				GoodsRow row;
				row.goods_type = first + tier;
				row.icon_id = 100001 + slot * 100 + tier; // The frame shows the quality.
				row.type = 1;
				row.subtype = slot;
				row.color = quality;
				row.lv = series.at("lv");
				row.goods_name = fill(look.at("name"), fmt::arg("series", series.at("name").get<std::string>()),
				                      fmt::arg("noun", nouns.at(noun).get<std::string>()));
				row.desc = series.at("desc");
				if (look.value("chooses", false) && kind.contains("careers")) row.career = kind.at("careers").at(noun);
				setAttribute(row, kind.at("attribute"),
				             curve(rules.at("value"), row.lv) * look.at("factor").get<double>() *
				                 kind.at("share").get<double>());
				row.sell_price = static_cast<int>(std::lround(curve(rules.at("sellPrice"), row.lv))) * (quality + 1);
				row.fabao_exp = look.at("treasure").get<int>() * ++tier;
				items.put(std::move(row));
			}
		}
		++quality;
	}
}

void addFashion(Items& items, const Rules& rules) {
	for (const Rules& set : rules.at("sets")) {
		int slot = 0;
		for (const Rules& piece : set.at("pieces")) {
			const Rules& attribute = rules.at("attributes").at(slot);
			int first = set.at("id").get<int>() * 10000 + ++slot * 100 + 1;
			int stage = 0;
			for (const Rules& name : rules.at("stages")) {
				GoodsRow row;
				row.goods_type = first + stage;
				row.icon_id = first;
				row.type = 1;
				row.fashion = 1;
				row.can_sell = 0;
				row.subtype = slot;
				row.color = stage;
				row.goods_name = fill(name, fmt::arg("piece", piece.at(0).get<std::string>()));
				row.desc = piece.at(1);
				setAttribute(row, attribute.at(0),
				             attribute.at(1).get<double>() * std::pow(rules.at("growth").get<double>(), stage++));
				items.put(std::move(row));
			}
		}
	}
}

void addRunes(Items& items, const Rules& rules) {
	double experience = rules.at("experience").at(0), growth = rules.at("experience").at(1);
	int family = 0;
	for (const Rules& kind : rules.at("families")) {
		int first = (4001 + family) * 100 + 1;
		for (int level = 1; level <= rules.at("levels").get<int>(); ++level) {
			GoodsRow row;
			row.goods_type = first + level - 1;
			row.icon_id = first;
			row.type = 3;
			row.subtype = 32 + family;
			row.lv = level;
			row.color = std::min(1 + (level - 1) / 4, 5);
			row.goods_name =
			    fill(rules.at("name"), fmt::arg("kind", kind.at("name").get<std::string>()), fmt::arg("level", level));
			row.desc = kind.at("desc");
			row.effect = static_cast<int>(std::lround(experience * std::pow(growth, level - 1)));
			row.useType = 3;
			row.max_overlap = 999;
			setAttribute(row, kind.at("attribute"), kind.at("base").get<double>() * curve(rules.at("value"), level));
			items.put(std::move(row));
		}
		++family;
	}
}

} // namespace mirevale::Config
