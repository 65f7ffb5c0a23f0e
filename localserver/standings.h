#pragma once

#include "localserver/Game.h"

namespace localserver {

/// Somebody's place in a ranking, from 1.
struct Standing {
	Player* player;
	int64_t value;
	int place;
};

/// Everybody with a value above 0, the highest first; of equal ones the player with the lower id.
template <class Function>
std::vector<Standing> standings(Game& game, Function&& valueOf) {
	std::vector<Standing> all;
	for (Player* player : game.people.all())
		if (auto value = static_cast<int64_t>(valueOf(*player)); value > 0) all.push_back({player, value, 0});
	std::ranges::sort(all, [](const Standing& a, const Standing& b) {
		return a.value != b.value ? a.value > b.value : a.player->id < b.player->id;
	});
	for (size_t i = 0; i < all.size(); ++i) all[i].place = static_cast<int>(i) + 1;
	return all;
}

/// The place of one player; 0 without one.
inline int placeOf(const std::vector<Standing>& all, const Player& player) {
	auto own = std::ranges::find(all, &player, &Standing::player);
	return own == all.end() ? 0 : own->place;
}

} // namespace localserver
