#pragma once

#include "config/Table.h"

namespace mirevale::Config {

/// The diamonds that must have been bought for a VIP level.
struct VipRow {
	int lv = 0;
	int golds = 0;
	int golds30 = 0; ///< The same in edition 30, whose value golds then takes.

	int key() const { return lv; }
	FIELDS(lv, golds, golds30);
	static void expand(Rows<VipRow>& rows, const nlohmann::json&);
};
inline constexpr Table<"vip", "Vip", VipRow> Vip;

/// What VIP levels bring, by the numbers of the texts that tell it.
enum class Perk {
	QuickFights = 5,
	BossTries = 6,
	CoinPurchases = 7,
	BeastHelp = 12,
	FreeStrikes = 13,
	BossAutoJoin = 14,
	FreeTowerSweeps = 15,
	TowerResets = 16,
	ShopPlaces = 17,
	BossSweeps = 21,
	AutoExploration = 23,
	Voyages = 24,
	ExplorationTries = 25,
	ContestTries = 26,
};
/// The best value of a perk up to a VIP level, which has all that the lower ones have; 0 without any.
int vipValue(int level, Perk perk);
/// The lowest VIP level with a perk.
int vipFor(Perk perk);

/// A privilege, and the value in its text (0 where that has none).
struct Privilege {
	Perk perk;
	int value = 0;
};

/// The privileges that the VIP screen lists for a level. What a player has is told by vipValue.
struct VipIntroRow {
	int lv = 0;
	std::vector<Privilege> privileges;

	int key() const { return lv; }
	FIELDS(lv);
	static void expand(Rows<VipIntroRow>& rows, const nlohmann::json& rules);
};
inline constexpr Table<"vip", "VipIntro", VipIntroRow> VipIntro;

/// The highest VIP level there is.
inline constexpr int Vip_Total_MAX = 15;
/// The highest VIP level whose privileges the player may look at: one above the own, once that is known.
int Vip_MAX();
/// Tells the own VIP level, whenever it has come from the server.
void setVipLevel(int level);

} // namespace mirevale::Config
