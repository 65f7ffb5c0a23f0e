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

		void fields(auto&& field) {
			field("id", id);
			field("given", given);
			field("gave", gave);
		}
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
	void fields(auto&& field) {
		field("friends", friends);
		field("invitations", invitations);
		field("gifts", gifts);
		field("collected", collected);
		field("deleted", deleted);
	}
};

/// Makes friends of two players, if both have room for one more.
bool befriend(Player& one, Player& other);
/// Has the client of a player show its friends anew.
void tellFriends(Game& game, Player& player);
/// The players' friends, as far as they still exist.
std::vector<Player*> friendsOf(Game& game, Player& player);

} // namespace localserver
