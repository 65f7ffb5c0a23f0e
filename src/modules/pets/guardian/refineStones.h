#pragma once

#include <algorithm>
#include <array>
#include <cstdint>

namespace mirevale::guardian {

/// What guardians are refined with: items 940001 to 940003, and the experience that one of each gives.
inline constexpr int firstStone = 940'001;
inline constexpr std::array<int, 3> stoneWorth = {100, 1000, 10'000};
using Stones = std::array<int64_t, 3>;

/// How many of the owned stones give the experience that is needed: the smallest are used up first, all of them when
/// they don't suffice.
constexpr Stones stonesFor(int64_t need, const Stones& owned) {
	Stones used{};
	for (size_t i = 0; i < used.size() && need > 0; ++i) {
		used[i] = std::min(owned[i], (need + stoneWorth[i] - 1) / stoneWorth[i]);
		need -= used[i] * stoneWorth[i];
	}
	return used;
}

} // namespace mirevale::guardian
