#pragma once

#include "player/FriendVo.h"

#include <algorithm>
#include <functional>

namespace mirevale::marriage {

/// A friend as somebody to love.
struct CoupleVo : MyFriendVo {
	/// Single ones may be proposed to when they are open to it.
	enum Marriage { Single = 0, Married = 1, Open = 2, Spouse = 3 };

	void read(engine::MessageReader& message) {
		std::tie(key, level, name, fight_num, love_point) = message.read<"khsii">();
		std::tie(state_id, marry_id, job, fashion_type) = message.read<"cccc">();
	}

	/// What has grown between the player and this friend.
	int love_point = 0;
	int marry_id = Single;
};

/// The player's friends as lovers: who is here first, then by love, level and id, the highest first.
struct Couples {
	void read(engine::MessageReader& message) {
		std::tie(threshold, ringPrice) = message.read<"ii">();
		all = message.list<CoupleVo>();
		std::ranges::stable_sort(all, std::greater(), [](const CoupleVo& who) {
			return std::tuple(who.state_id, who.love_point, who.level, who.key.id);
		});
	}

	/// Whether the player is married to somebody. News of that may have been lost with the link.
	bool isSpouse(const engine::Key& who) const {
		return std::ranges::any_of(
		    all, [&](const CoupleVo& one) { return one.key == who && one.marry_id == CoupleVo::Spouse; });
	}

	/// The love that it takes to marry, and what the ring costs in diamonds.
	int threshold = 0, ringPrice = 0;
	std::vector<CoupleVo> all;
};

/// Somebody who sends flowers or proposes.
struct Admirer {
	engine::Key key;
	std::string name;
	int job = 1;
};

/// What a kind of flowers costs and does.
struct FlowerVo {
	void read(engine::MessageReader& message) { std::tie(type, cost, lovePoint, num) = message.read<"ciii">(); }

	int type = 1, cost = 0, lovePoint = 0;
	/// How many the player has.
	int num = 0;
};

/// All kinds of flowers, the simplest first.
struct Flowers {
	void read(engine::MessageReader& message) {
		all = message.list<FlowerVo>();
		std::ranges::stable_sort(all, {}, &FlowerVo::type);
	}
	/// What the player pays for one, which is nothing for one in stock.
	int priceOf(int type) const {
		const auto flower = std::ranges::find(all, type, &FlowerVo::type);
		return flower == all.end() || flower->num > 0 ? 0 : flower->cost;
	}

	std::vector<FlowerVo> all;
};

} // namespace mirevale::marriage
