#pragma once

/// What the client and the server both know of the tower.
namespace mirevale::tower {

/// Floors of one difficulty.
inline constexpr int PurgatoryFLOOR_MAX = 13;
/// In diamonds.
inline constexpr int sweepPrice = 20, resetPrice = 50;

/// The floor within its difficulty, from 1.
constexpr int floorWithin(int floor) { return (floor - 1) % PurgatoryFLOOR_MAX + 1; }

} // namespace mirevale::tower
