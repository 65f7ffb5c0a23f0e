#pragma once

#include <array>

/// From when on pets have more places and can do more, for the client and the server.
namespace mirevale {

/// How many stars a pet needs to evolve, and to be awakened. Players read of the first also in help_lang and
/// petEvolve.xml.
inline constexpr int starsToEvolve = 4, starsToAwaken = 7;

/// From which level of the trainer on a pet more may fight: the entry of the pet bar, 1 to 6.
constexpr int teamGate(int entry) {
	constexpr int levels[] = {0, 0, 0, 40, 60, 80};
	return entry >= 1 && entry <= 6 ? levels[entry - 1] : 0;
}
/// How many pets may fight for a trainer of a level.
constexpr int openTeamPlaces(int roleLevel) {
	int places = 6;
	while (places > 1 && teamGate(places) > roleLevel) --places;
	return places;
}

/// From which level of the pet on it takes a skill more into battle, 1 to 4.
constexpr int skillGate(int slot) { return slot <= 1 ? 0 : 30 * (slot - 1); }
constexpr int openSkillPlaces(int petLevel) {
	int places = 4;
	while (places > 1 && skillGate(places) > petLevel) --places;
	return places;
}

/// From which level of the trainer on pets carry a rune stone at a position, 1 to 6.
constexpr int runeGate(int position) { return 40 + 10 * position; }
/// The position that each of the six cells around a pet shows, down the left side and up the right: they open in turn
/// on both sides.
inline constexpr std::array runePositions = {1, 3, 5, 6, 4, 2};

} // namespace mirevale
