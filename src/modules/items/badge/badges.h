#pragma once

#include <algorithm>
#include <array>

/// What is fixed about the badges of a trainer, which the client shows and the server keeps to. Their values and what
/// raising them takes stand in config/Gemstone.h.
namespace mirevale::badge {

/// What tells the ten badges apart.
struct BadgeKind {
	const char* name;
	/// The property that its gems give, as property lines number them.
	int property;
	/// From which level of the trainer on it can be raised.
	int openLevel;
};

enum Property { Life = 5, Attack = 7, Defence = 8, PhysicalResistance = 13, MagicResistance = 14 };

inline constexpr std::array<BadgeKind, 10> badgeKinds = {{{"晨炉徽章", Attack, 0},
                                                          {"苔石徽章", Defence, 0},
                                                          {"清泉徽章", Life, 10},
                                                          {"竹甲徽章", PhysicalResistance, 20},
                                                          {"灯笼徽章", MagicResistance, 30},
                                                          {"流星徽章", Attack, 40},
                                                          {"岚门徽章", Defence, 50},
                                                          {"潮露徽章", Life, 60},
                                                          {"归帆徽章", PhysicalResistance, 70},
                                                          {"夜潮徽章", MagicResistance, 80}}};
/// The kind of a badge, 1 to 10.
constexpr const BadgeKind& badgeKind(int badge) {
	return badgeKinds[static_cast<size_t>(std::clamp(badge, 1, 10) - 1)];
}

inline constexpr int badgeCount = 10, gemSlots = 3, highestGem = 10;

/// The colour of a badge, 1 to 6, by the sum of its gems' levels.
constexpr int tierOf(int total) { return (total - 1) / 5 + 1; }

} // namespace mirevale::badge
