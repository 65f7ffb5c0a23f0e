#pragma once

#include "core/TimeLeft.h"
#include "engine/net/MessageReader.h"
#include "pieces/Ranked.h"

namespace mirevale {

/// What places from one to another win at the end of a season.
struct PlacePrize {
	int from = 1, to = 1;
	std::vector<BaseGoods> goods{};
	/// The number of a title; 0 for none.
	int title = 0;
	/// Stands small behind it, as "称号限时7天".
	std::string note{};
};

/// What places win in the contests of a week, whose messages tell it alike: titles, and gifts that come by mail.
struct TitlePrizes {
	void read(engine::MessageReader& message);
	std::vector<PlacePrize> list;
};

/// A contest in which places count, as SeasonView shows it.
struct Season {
	/// Also tells one season from another.
	std::string title;
	/// The player's own place; 0 while there is none, below that unknown.
	int place = -1;
	/// What the player has reached, as "积分：120".
	std::string points{};
	/// Until it is settled.
	TimeLeft left{};
	std::vector<Ranked> ranking{};
	std::vector<PlacePrize> prizes{};
	/// Ask the server for the ranking and for the prizes, each when its tab is chosen.
	std::function<void()> askRanking{}, askPrizes{};
};

} // namespace mirevale
