#pragma once

#include "core/TimeLeft.h"
#include "engine/net/MessageReader.h"
#include "language/TextTable.h"

#include <array>
#include <string>
#include <vector>

namespace mirevale::auction {

/// One of the auctions that run side by side.
struct AuctionVo {
	int time = 0;
	int status = 0; ///< 1 while one can join; 0 is not shown, any other is drawn.
	int id = 0, type_id = 0;

	bool isOpen() const { return status == 1; }
	void read(engine::MessageReader& message) { std::tie(time, status, id, type_id) = message.read<"ihhi">(); }
};

/// All that are open or were just drawn.
struct AuctionList {
	void read(engine::MessageReader& message) {
		list = message.list<AuctionVo>();
		std::erase_if(list, [](const AuctionVo& auction) { return auction.status <= 0; });
	}
	std::vector<AuctionVo> list;
};

/// All about one auction.
struct AuctionDetail {
	TimeLeft time;
	int join = 0, join_need = 0; ///< What has come together, and what triggers the draw.
	std::array<int, 3> num{};    ///< The prices, in auction points.
	int type_id = 0, goods_num = 1;
	int points = 0; ///< Auction points that the player has.

	void read(engine::MessageReader& message) {
		std::tie(time, join, join_need, num[0], num[1], num[2], type_id, goods_num, points) =
		    message.read<"ihhhhhihi">();
	}
};

/// Somebody who takes part, and what it has paid.
struct BidderVo {
	bool operator==(const BidderVo&) const = default;
	std::string name;
	int num = 0;
	void read(engine::MessageReader& message) { std::tie(name, num) = message.read<"sh">(); }
};

/// Somebody who has won, and what.
struct WinnerVo {
	bool operator==(const WinnerVo&) const = default;
	std::string name;
	int id = 0, num = 0;
	void read(engine::MessageReader& message) { std::tie(name, id, num) = message.read<"sih">(); }
};

} // namespace mirevale::auction
