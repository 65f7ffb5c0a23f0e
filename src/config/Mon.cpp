#include "config/Mon.h"

#include "config/Elves.h"
#include "config/Hell.h"
#include "config/Scene.h"

namespace mirevale::Config {

void MonRow::expand(Rows<MonRow>& rows, const nlohmann::json&) {
	auto add = [&](int id, int pet, int level, const std::string& bossName) {
		MonRow row;
		row.id = id;
		row.icon = pet;
		row.level = level;
		row.boss = !bossName.empty();
		row.name = bossName;
		rows.put(std::move(row));
	};
	for (const SceneRow& map : Scene) {
		for (int place = 1; place <= static_cast<int>(map.wild.size()); ++place)
			add(map.monster(place), map.wild[static_cast<size_t>(place) - 1], (map.lv_down + map.lv_up) / 2, "");
		add(map.bossMonster(), map.boss, map.lv_up, map.boss_name);
	}
	int floor = 0;
	for (const HellRow& nightmare : Hell)
		add(HellRow::monster(++floor), nightmare.icon, nightmare.level, nightmare.boss_name);

	for (const MonRow& row : rows.all()) {
		const ElvesRow& pet = Elves[row.icon];
		MonRow& monster = *rows.find(row.id);
		if (monster.name.empty()) monster.name = pet.name;
		monster.attr_type = pet.attr_type;
		monster.hurt_type = pet.hurt_type;
		monster.race = pet.fate_type;
	}
}

} // namespace mirevale::Config
