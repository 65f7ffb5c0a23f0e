/*
 * Makes up players on demand and lists them beside the recorded ones. The fixed crowd is invented
 * once, at the first call that needs it; neighbours are made one by one as find meets their ids.
 * Both go through equip, and callers get pointers to the stored players, so what they change
 * stays.
 */
#include "localserver/people/People.h"

#include "config/NameParts.h"

namespace localserver {

namespace {

constexpr int number = 48, firstId = 50'001;

/// Many beginners, and ever fewer up to the highest levels.
int levelOf(int place) { return 3 + place + place * place / 8; }

template <class Table>
const std::string& oneOf(const Table& parts, engine::Random& chance) {
	return (*(parts.begin() + chance.between(0, static_cast<int>(parts.size()) - 1))).text;
}

} // namespace

void People::equip(Player& player, int id, int level) {
	using namespace mirevale::Config;
	player.id = id;
	player.invented = true;
	// All draws below share one generator, so a draw added or moved changes every later value of
	// each invented player.
	auto chance = player.chance();
	player.sex = chance.between(0, 1);
	player.job = chance.between(1, 3);
	player.level = level;
	player.name = player.sex == 0 ? oneOf(NameMan, chance) : oneOf(NameWoman, chance);
	player.name.insert(0, oneOf(NameCommon, chance));
	constexpr int firstMap = 100, lastMap = 181;
	player.scene = std::min(firstMap + player.level / 4, lastMap);
	player.golds = player.level * chance.between(5, 50);
	player.coins = static_cast<uint32_t>(player.level) * 10'000;
	player.popular = player.level * chance.between(1, 20);
	player.honour = player.level * chance.between(1, 20);
	constexpr int highestVip = 15;
	player.vip = std::min(chance.between(0, 2 + player.level / 25), highestVip);
}

void People::invent() {
	for (int place = 0; place < number; ++place) equip(invented.emplace_back(), firstId + place, levelOf(place));
}

std::vector<Player*> People::all() {
	if (invented.empty()) invent();
	std::vector<Player*> everybody;
	for (auto* players : {&records.players, &invented})
		for (auto& player : *players) everybody.push_back(&player);
	return everybody;
}

Player* People::find(int id) {
	if (id >= firstNeighbour && id < firstNeighbour + neighbours) {
		auto [place, isNew] = met.try_emplace(id);
		// None is strong enough for a leaderboard.
		constexpr int lowest = 12, range = 113, step = 37;
		// Offsets 0, 1, 2, 3, 4 give levels 12, 49, 86, 123, 47; none repeats within 113
		// neighbours.
		if (isNew) equip(place->second, id, lowest + (id - firstNeighbour) * step % range);
		return &place->second;
	}
	for (auto* player : all())
		if (player->id == id) return player;
	return nullptr;
}

void People::clearNews() {
	for (auto& player : invented) player.news.clear();
	for (auto& [id, player] : met) player.news.clear();
}

} // namespace localserver
