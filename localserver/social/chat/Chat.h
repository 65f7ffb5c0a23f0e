#pragma once

#include "localserver/Player.h"

#include <string>
#include <vector>

namespace localserver {

class Game;

/// Who hears what is said.
enum class Ring {
	World = 1,
	Guild = 2,
	/// All servers.
	Cross = 3,
	/// The board for announcements.
	Notice = 10,
};

/// Something that was said, and by whom.
struct ChatLine {
	Ring ring = Ring::World;
	int id = 0, server = serverId;
	std::string name;
	int sex = 0, job = 0, title = 0, vip = 0;
	int64_t time = 0;
	/// As it was typed; in markup for the board.
	std::string text;
	/// The guild that hears it.
	int guild = 0;

	FIELDS(ring, id, server, name, sex, job, title, vip, time, text, guild);
};

/// The latest lines of every ring, the oldest first.
struct ChatState {
	static constexpr const char* name = "chat";
	std::vector<ChatLine> lines;

	FIELDS(lines);
};

/// Says something in a player's name to everybody who hears the ring.
void say(Game& game, const Player& speaker, Ring ring, std::string text);
/// Announces something on the board of everybody who is in the game. The text is markup: players' names go through
/// ColorUtils::formatRichText or plainText first.
void announce(Game& game, const std::string& markup);

} // namespace localserver
