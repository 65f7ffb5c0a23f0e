#pragma once

#include "engine/net/MessageReader.h"

#include <algorithm>
#include <string>

namespace mirevale::activity {

/// A pack that all players buy from one stock.
struct PackVo {
	/// How many a player may buy when there is no limit.
	static constexpr int unlimited = 999;

	void read(engine::MessageReader& message) {
		std::tie(gift_number, gift_name, gift_typeId, gift_price, gift_leftNum, gift_buyNum, gift_leftDay) =
		    message.read<"csiiihC">();
	}

	int gift_number = 0;
	std::string gift_name;
	/// A row of Config::Gift, and the price in diamonds.
	int gift_typeId = 0, gift_price = 0;
	/// How many are left, and how many a player may buy.
	int gift_leftNum = 0, gift_buyNum = 0;
	int gift_leftDay = 0;
	/// Only one of its things is in it.
	bool random = false;
};

/// A pack of a new server, of which the message tells more.
struct NewPackVo : PackVo {
	void read(engine::MessageReader& message) {
		PackVo::read(message);
		random = message.read<"c">() == 1;
	}
};
/// A pack of merged servers.
struct MergedPackVo : PackVo {
	void read(engine::MessageReader& message) {
		PackVo::read(message);
		constexpr int blindBoxes[] = {330'016, 330'093};
		random = std::ranges::find(blindBoxes, gift_typeId) != std::end(blindBoxes);
	}
};

} // namespace mirevale::activity
