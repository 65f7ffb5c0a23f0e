#pragma once

#include "modules/social/chat/ChatVo.h"
#include "ui/BaseController.h"

#include <map>

namespace mirevale::chat {

/// Leads the chat from the entry into the game on: keeps what was said, and has the home screen and the board for
/// announcements show it.
class ChatController : public BaseController {
public:
	ChatController();

	/// Somebody who was seen talking.
	struct Talker {
		std::string name;
		int job = 0;
	};
	struct Model {
		/// What the world and the guild heard, what the guild heard, and what all servers heard.
		ChatLog world{65}, guild{50}, cross{40};
		/// Others who spoke lately.
		std::map<Key, Talker> other_list;
	} model;

	/// Shows the chat over the idle battle.
	void onEnter();
	/// Shows what all servers talk about.
	void openCrossChat();
	/// Shows who spoke lately.
	void openOtherList();
	/// Seconds until the player may speak again, wherever that is.
	int pause() const;
	/// Whether it may; otherwise it is told to wait.
	bool maySpeak() const;
	/// Says something; false, and the player is told, when it couldn't go out.
	bool say(int kind, const std::string& text);
	/// Ask for what the world and the guild, and what all servers have said.
	void askForLines();
	void askForFarLines() { SendFmtToGame(11002); }

private:
	void hearLine();
	void hearLines();
	void hearFarLines();
	/// Whether the player takes part in the chat.
	static bool isOpen();
	void showChatInfo(const ChatVo& line);
	void remember(const ChatVo& line);

	/// The link over which the talk was heard.
	int link = the<GameNet>().links();
	double pausedUntil = 0;
	/// The number of the player's guild when it was heard of last; 0 for none.
	std::optional<int> guild;
};

} // namespace mirevale::chat
