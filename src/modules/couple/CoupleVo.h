#pragma once

#include "modules/friends/FriendVo.h"

namespace mirevale::couple {

/// A friend as somebody to love.
struct CoupleVo : friends::MyFriendVo {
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

} // namespace mirevale::couple
