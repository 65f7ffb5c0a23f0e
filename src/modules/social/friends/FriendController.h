#pragma once

#include "modules/social/friends/friends_lang.h"
#include "player/FriendVo.h"
#include "ui/BaseController.h"

namespace mirevale::friends {

/// Knows the player's friends, who wants to be one, and what they give, and does what is done with them on several
/// screens.
class FriendController : public BaseController {
public:
	FriendController();

	Known<Friends> friends{61001, friends_lang};
	/// Who asks to become a friend, and whose gift waits.
	Known<std::vector<FriendVo>> invitations{61002, friends_lang}, gifts{61010, friends_lang};
	Known<Waiting> waiting{61009, friends_lang};

	bool isFriend(const Key& who) const;
	/// Invites somebody; the function is called when an invitation lies there.
	void invite(const Key& who, std::function<void()> invited = nullptr);
	/// Deletes a friend.
	void part(const Key& who);
	/// Fights a friend for fun.
	void duel(const Key& who);

private:
	Orders orders{friends_lang};
};

} // namespace mirevale::friends
