#pragma once

#include "engine/net/MessageReader.h"

#include <string>
#include <vector>

namespace mirevale {

/// Somebody whom the player knows or could get to know.
struct FriendVo {
	void read(engine::MessageReader& message) {
		std::tie(key, level, name, fight_num, state_id, job) = message.read<"khsicc">();
	}
	bool isOnline() const { return state_id == 1; }

	engine::Key key;
	int level = 0;
	std::string name;
	int fight_num = 0;
	/// 1 while the player is in the game.
	int state_id = 0;
	int job = 0;
};

/// One of the player's friends.
struct MyFriendVo : FriendVo {
	void read(engine::MessageReader& message) {
		std::tie(key, level, name, fight_num, state_id) = message.read<"khsic">();
		std::tie(give_state, job, fashion_type) = message.read<"ccc">();
	}

	/// 1 when it has got tries for explorations today.
	int give_state = 0;
	int fashion_type = 0;
};

/// The player's friends: who is here first, then by power, level and id, the highest first.
struct Friends {
	void read(engine::MessageReader& message);
	std::vector<MyFriendVo> all;
};

/// What waits for the player, as the marks tell it.
struct Waiting {
	enum What { Nothing = 0, Invitations = 2, Gifts = 3 };
	void read(engine::MessageReader& message) { what = message.read<"c">(); }
	int what = Nothing;
};

/// Sorts players to get to know in the same way.
void sortFriends(std::vector<FriendVo>& friends);

} // namespace mirevale
