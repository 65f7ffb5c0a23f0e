#pragma once

#include "modules/social/marriage/CoupleVo.h"
#include "player/FriendVo.h"
#include "ui/CustomTabbar.h"
#include "ui/RowList.h"
#include "ui/ScreenView.h"

#include <set>

namespace mirevale::friends {

/// The player's friends and who wants to become one, what they gave, and whom the player loves.
class FriendView : public ScreenView {
public:
	FriendView();

	void onEnter() override;
	/// Looks for players by name or id.
	void search(const std::string& text);

private:
	enum Tab { Friends = 1, Gifts, Invitations, Couples };
	/// What a row's button does.
	struct Act {
		std::string title;
		std::function<void()> run;
		/// What stands in its place when there is nothing to do.
		std::string done = {};
	};

	void choose(int tab);
	void refresh();
	/// Tells what a result code means.
	void tellResult(int code) const;
	/// Asks for players to get to know, whom the server proposes or a search finds.
	void meet(const MessageWriter& question);
	/// Shows players to get to know in place of the friends.
	void showOthers(std::vector<FriendVo> people);
	void showPeople(const std::vector<FriendVo>& people, std::string_view title, std::function<void(const Key&)> press);
	/// Gives an order that is about somebody, or about all, and changes one of the lists.
	template <class State>
	void act(Known<State>& list, MessageWriter message);
	void fill(Node& row, const FriendVo& who, int value, const std::string& state, Act act);
	void fillFriend(Node& row, const MyFriendVo& who);
	void fillCouple(Node& row, const marriage::CoupleVo& who);
	/// Has a tap on a row show what can be done with that friend.
	void openOperations(Node& row, const MyFriendVo& who);

	int tab = Friends;
	bool showsOthers = false;
	/// Players to get to know, and whom of them the player has invited.
	std::vector<FriendVo> others;
	std::set<Key> invited;
	Orders questions;
	RowList<> rows;
};

} // namespace mirevale::friends
