#include "localserver/battle/fight/enemies.h"

#include "config/Hell.h"
#include "config/Scene.h"

namespace localserver {

using namespace mirevale;

namespace {

void strengthen(Team& team, int share) {
	for (Fighter& one : team) {
		one.attributes.hp_lim = percent(one.attributes.hp_lim, share);
		one.attributes.att = percent(one.attributes.att, share);
	}
}

/// Beginners lose nothing on the first maps, whichever pet they have chosen.
int forBeginners(const Config::SceneRow& row) { return std::min(100, 50 + 10 * row.lv_down); }

} // namespace

Team wildOnes(int map, engine::Random& chance) {
	const auto& row = Config::Scene[map];
	Team team;
	// On the first maps one would be enough, but two or three weaker ones are more to watch.
	constexpr int fewest = 3;
	const int enough = std::min(6, 1 + row.lv_down / 10), most = std::max(fewest, enough);
	for (int count = chance.between(most - 1, most); count > 0 && !row.wild.empty(); --count)
		team.push_back(Fighter::monster(row.monster(chance.between(1, static_cast<int>(row.wild.size())))));
	// Two stand at the sides of the middle.
	if (team.size() == 2) team[1].pos = 3;
	const int share = enough < fewest ? 100 * enough / std::max(1, static_cast<int>(team.size())) : 100;
	strengthen(team, forBeginners(row) * share / 100);
	return team;
}

Team mapBoss(int map) {
	const auto& row = Config::Scene[map];
	Team team{Fighter::monster(row.bossMonster())};
	team.front().pos = 2;
	int neighbours = std::min(5, row.lv_down / 10);
	for (int i = 0; i < neighbours && !row.wild.empty(); ++i)
		team.push_back(Fighter::monster(row.monster(1 + i % static_cast<int>(row.wild.size()))));
	// Levels alone beat the first five. From the twentieth level on it takes what a good player does besides: pets that
	// suit the boss, evolution, equipment and skills. Those who only have their levels get by later.
	const int level = row.lv_up, strength = std::min(50 + 10 * level, 320 + level * level / 80);
	strengthen(team, strength * forBeginners(row) / 100);
	return team;
}

Team nightmare(int floor) {
	Fighter boss = Fighter::monster(Config::HellRow::monster(floor));
	// Teams gain more with their levels than a single boss does.
	boss.attributes.hp_lim = percent(boss.attributes.hp_lim, 400 + 4 * boss.level + boss.level * boss.level / 100);
	boss.attributes.att = percent(boss.attributes.att, 200 + 2 * boss.level / 5);
	boss.pos = 2;
	return {boss};
}

} // namespace localserver
