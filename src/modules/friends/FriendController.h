#pragma once

#include "base/BaseController.h"
#include "modules/fight/AskedReplay.h"
#include "modules/friends/FriendVo.h"

#include <map>
#include <set>

namespace mirevale::friends {

/// The texts of everything around friends.
inline constexpr TextTable friend_lang{"friend_lang"};

/// Leads the player's friends: who they are, who wants to be one, and what they give each other.
class FriendController : public Controller<FriendController> {
public:
	FriendController();

	struct Model {
		std::vector<MyFriendVo> friends;
		/// The friends' keys, for whoever wants to know whether somebody is one.
		std::set<Key> keys;
		/// Players to get to know: proposed by the server, or found by a name.
		std::vector<FriendVo> others;
		/// Who asks to become a friend, and whose gift waits.
		std::vector<FriendVo> invitations, gifts;
		/// Whom of them the player has invited.
		std::set<Key> invited;
	} model;

	void onEnter();
	/// Answers may have been lost.
	void onReconnect() override { underWay.clear(); }

	/// Asks for players to get to know.
	void request61000() { AskGame(61000); }
	/// Asks for the friends; their gifts and invitations come with them.
	void request61001() { AskGame(61001); }
	void request61002() { AskGame(61002); }
	/// Looks for players by name or id.
	void request61003(const std::string& text) { AskGame<"s">(61003, text); }
	/// Invites somebody, and accepts an invitation.
	void request61004(const Key& player) { act(61004, player); }
	void request61005(const Key& player) { act(61005, player); }
	/// Ignores all invitations.
	void request61006() { SendFmtToGame(61006); }
	/// Deletes a friend.
	void request61007(const Key& player) { act(61007, player); }
	/// Asks whether anything waits for the player.
	void request61009() { AskGame(61009); }
	void request61010() { AskGame(61010); }
	/// Gives a friend tries for explorations, takes what one gave, and takes everything.
	void request61011(const Key& player) { act(61011, player); }
	void request61012(const Key& player) { act(61012, player); }
	void request61013() { SendFmtToGame(61013); }
	/// Fights a friend for fun.
	void request61020(const Key& player);

private:
	void response61000();
	void response61001();
	void response61002();
	void response61003();
	void response61004();
	void response61005();
	void response61006();
	void response61007();
	void response61009();
	void response61010();
	void response61011();
	void response61012();
	void response61013();
	void response61020();
	/// Sends what the player does with somebody; false when just that is under way, or it couldn't go out.
	bool act(int id, const Key& player);
	/// The result of something that the player did with somebody.
	int readResult(int id);
	/// Marks the tabs behind which something waits.
	void mark();

	fight::AskedReplay duel;
	/// With whom something is being done, by the message's id.
	std::map<int, Key> underWay;
};

} // namespace mirevale::friends
