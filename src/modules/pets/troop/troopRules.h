#pragma once

#include <array>

/// What the client shows of the reinforcements and the server keeps to.
namespace mirevale::troop {

inline constexpr int slots = 6;

/// From which level of the trainer on a slot is open.
constexpr int slotGate(int slot) { return 90 + 10 * slot; }

/// Pets of the three ranks (is_god of Config::Elves) guard the team in groups of their own: each pet adds so many per
/// cent to the attributes of all that fight.
struct Guard {
	int rank, percent;
};
inline constexpr std::array<Guard, 3> guards = {{{0, 1}, {1, 2}, {3, 4}}};

} // namespace mirevale::troop
