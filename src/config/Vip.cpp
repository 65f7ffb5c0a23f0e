#include "config/Vip.h"

#include "core/Edition.h"

#include <nlohmann/json.hpp>

namespace mirevale::Config {

namespace {
struct ShownVip {
	int level = Vip_Total_MAX;
};
bool isEdition30() { return engine::the<Edition>().MIREVALE_IS_SPECIAL == 30; }
} // namespace

void VipRow::expand(Rows<VipRow>& rows, const nlohmann::json&) {
	if (!isEdition30()) return;
	for (VipRow& row : rows) row.golds = row.golds30;
}

void VipIntroRow::expand(Rows<VipIntroRow>& rows, const nlohmann::json& rules) {
	const char* edition = isEdition30() ? "values30" : "values";
	for (int level = 0; level <= Vip_Total_MAX; ++level) {
		VipIntroRow row{level, {}};
		for (const auto& privilege : rules) {
			const auto& value = privilege.at(privilege.contains(edition) ? edition : "values").at(level);
			if (!value.is_null()) row.privileges.push_back({Perk{privilege.at("kind").get<int>()}, value});
		}
		rows.put(std::move(row));
	}
}

int vipValue(int level, Perk perk) {
	int best = 0;
	for (const VipIntroRow& row : VipIntro)
		for (const Privilege& privilege : row.privileges)
			if (row.lv <= level && privilege.perk == perk) best = std::max(best, privilege.value);
	return best;
}

int vipFor(Perk perk) {
	int level = 0;
	while (level < Vip_Total_MAX && !std::ranges::count(VipIntro[level].privileges, perk, &Privilege::perk)) ++level;
	return level;
}

int Vip_MAX() { return engine::the<ShownVip>().level; }
void setVipLevel(int level) { engine::the<ShownVip>().level = std::clamp(level + 1, 1, Vip_Total_MAX); }

} // namespace mirevale::Config
