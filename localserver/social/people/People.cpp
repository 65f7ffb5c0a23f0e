/*
 * Makes the invented players and finds anybody by id. Those of all() are made together on first
 * need, while neighbours and rivals are made one by one in meet() and kept apart, so that all()
 * leaves them out. Both ways fill a player through equip().
 */
#include "localserver/social/people/People.h"

#include "config/NameParts.h"

namespace localserver {

namespace {

// Ids run from 50001 to 50048, with levels from 3 at place 0 to 326 at place 47.
constexpr int number = 48, firstId = 50'001;
// Five ids further means 12 levels more: from 126 for the first to 238 for the last.
constexpr int firstRival = 61'001, rivalNumber = 48;

/// Many beginners, and ever fewer up to the highest levels.
int levelOf(int place) { return 3 + place + place * place / 8; }
/// Where neighbours end and the others are few.
int levelOfRival(int id) { return 126 + (id - firstRival) * 12 / 5; }

} // namespace

void People::equip(Player& player, int id, int level) {
	using namespace Config;
	player.id = id;
	player.invented = true;
	// The draws below follow one another, so a new one in between would change what comes after it
	// for every invented player.
	auto chance = player.chance();
	player.sex = chance.between(0, 1);
	player.job = chance.between(1, 3);
	player.level = level;
	player.name = (player.sex == 0 ? chance.pick(NameMan) : chance.pick(NameWoman)).text;
	player.name.insert(0, chance.pick(NameCommon).text);
	constexpr int firstMap = 100, lastMap = 181;
	// Four levels make a map: level 100 stands on 125, and level 326 just reaches the last one.
	player.scene = std::min(firstMap + player.level / 4, lastMap);
	player.golds = player.level * chance.between(5, 50);
	player.coins = static_cast<uint32_t>(player.level) * 10'000;
	player.popular = player.level * chance.between(1, 20);
	player.honour = player.level * chance.between(1, 20);
	constexpr int highestVip = 15;
	player.vip = std::min(chance.between(0, 2 + player.level / 25), highestVip);
}

void People::invent() {
	for (int place = 0; place < number; ++place) equip(made.emplace_back(), firstId + place, levelOf(place));
}

std::vector<Player*> People::all() {
	std::vector<Player*> everybody;
	for (auto& player : records.players) everybody.push_back(&player);
	std::ranges::copy(invented(), std::back_inserter(everybody));
	return everybody;
}

std::vector<Player*> People::invented() {
	if (made.empty()) invent();
	std::vector<Player*> all;
	for (auto& player : made) all.push_back(&player);
	return all;
}

std::vector<Player*> People::rivals() {
	std::vector<Player*> all;
	for (int id = firstRival; id < firstRival + rivalNumber; ++id) all.push_back(&meet(id, levelOfRival(id)));
	return all;
}

Player& People::meet(int id, int level) {
	// The level counts only at the first meeting; later calls give back the same player unchanged.
	auto [place, isNew] = met.try_emplace(id);
	if (isNew) equip(place->second, id, level);
	return place->second;
}

Player* People::find(int id) {
	// None is strong enough for a leaderboard.
	constexpr int lowest = 12, range = 113, step = 37;
	// As 37 and 113 share no factor, the levels from 12 to 124 are spread without repeats over the
	// first 113 ids: 12, 49, 86, 123, then 47.
	if (id >= firstNeighbour && id < firstNeighbour + neighbours)
		return &meet(id, lowest + (id - firstNeighbour) * step % range);
	if (id >= firstRival && id < firstRival + rivalNumber) return &meet(id, levelOfRival(id));
	for (auto* player : all())
		if (player->id == id) return player;
	return nullptr;
}

void People::clearNews() {
	for (auto& player : made) player.news.clear();
	for (auto& [id, player] : met) player.news.clear();
}

} // namespace localserver
