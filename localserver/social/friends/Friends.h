#pragma once

#include "localserver/Daily.h"
#include "localserver/social/people/online.h"

#include <map>
#include <vector>

namespace localserver {

/// Whom a player knows, and what they want of it.
struct FriendState {
	static constexpr const char* name = "friends";
	struct Friend {
		int id = 0;
		/// Whether it has got tries for explorations today.
		Daily given;
		/// Whether it has given some today.
		Daily gave;

		FIELDS(id, given, gave);
	};
	std::vector<Friend> friends;
	/// Those who ask to become friends.
	std::vector<int> invitations;
	/// Those whose gift waits.
	std::vector<int> gifts;
	Daily collected;
	/// Friends who were deleted, and when.
	std::map<int, double> deleted;

	Friend* find(int id);
	FIELDS(friends, invitations, gifts, collected, deleted);
};

/// Makes friends of two players, if both have room for one more.
bool befriend(Player& one, Player& other);
/// Has the client of a player show its friends anew.
void tellFriends(Game& game, Player& player);
/// The players' friends, as far as they still exist.
std::vector<Player*> friendsOf(Game& game, Player& player);

} // namespace localserver
