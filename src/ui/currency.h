#pragma once

#include "ui/Money.h"

#include <string_view>

namespace mirevale {

/// What a kind of money is called in layouts and by players, and the picture of its sign.
struct Currency {
	std::string_view word, name;
	const char* picture = "";
};
/// An empty one for what is no kind.
constexpr Currency currencyOf(Money::Kind kind) {
	switch (kind) {
	case Money::Kind::Coins:
		return {"coins", "金币", "commonUI/res/coin.png"};
	case Money::Kind::Diamonds:
		return {"diamonds", "钻石", "commonUI/res/gold.png"};
	case Money::Kind::Crystals:
		return {"crystals", "晶石", "commonUI/res/crystal.png"};
	case Money::Kind::Honor:
		return {"honor", "荣誉", "arena/res/honor.png"};
	case Money::Kind::BeastSouls:
		return {"beastSouls", "兽魂", "commonUI/res/beast_soul.png"};
	}
	return {};
}

} // namespace mirevale
