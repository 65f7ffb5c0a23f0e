#pragma once

#include "localserver/Player.h"
#include "localserver/items/bag/Bag.h"

#include <string>

namespace localserver {

class Game;

/// A letter to a player, with what it brings.
struct Mail {
	int id = 0;
	std::string text;
	Money money;
	/// No items when the type is 0.
	Goods goods{.type = 0, .num = 0};
	/// When it came, in seconds since 1970.
	int64_t time = 0;

	void fields(auto&& field) {
		field("id", id);
		field("text", text);
		field("golds", money.golds);
		field("coins", money.coins);
		field("popular", money.popular);
		field("honour", money.honour);
		field("goods", goods.type);
		field("num", goods.num);
		field("time", time);
	}
};

/// All letters of a player, the latest first.
struct MailState {
	static constexpr const char* name = "mail";
	std::vector<Mail> mails;
	int lastMail = 0;

	/// Welcomes a new player.
	void begin(Player& player);
	FIELDS(mails, lastMail);
};

/// Sends somebody a letter; its id and time are made here. Whoever is in the game is told at once.
void sendMail(Game& game, Player& to, Mail mail);
/// The end of a letter that lets its reader take revenge on somebody.
std::string revengeTag(const Player& attacker);

} // namespace localserver
