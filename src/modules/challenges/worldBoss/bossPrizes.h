#pragma once

/// What places on the ranking of the world boss win.
namespace mirevale::worldBoss {

/// Popularity, and stones for badges.
struct BossPrize {
	int popular, stones;
};
inline constexpr int popularType = 1002, stoneType = 63001;

/// For who struck the last blow.
inline constexpr BossPrize lastBlow{200, 160};

constexpr BossPrize prizeOf(int place) {
	constexpr struct {
		int until;
		BossPrize prize;
	} steps[] = {{1, {240, 200}},  {2, {220, 180}}, {3, {200, 160}}, {5, {180, 140}},
	             {10, {150, 100}}, {20, {100, 80}}, {50, {50, 50}}};
	for (const auto& [until, prize] : steps)
		if (place <= until) return prize;
	return {30, 20};
}

} // namespace mirevale::worldBoss
