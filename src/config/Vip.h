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

/// A privilege: the number of its text, and the value in it (0 where the text has none).
struct Privilege {
	int kind = 0, value = 0;
};

/// The privileges of a VIP level, as the VIP screen lists them.
struct VipIntroRow {
	int lv = 0;
	std::vector<Privilege> privileges;

	/// The value of a privilege; 0 when the level doesn't have it.
	int value(int kind) const {
		for (const auto& privilege : privileges)
			if (privilege.kind == kind) return privilege.value;
		return 0;
	}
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
