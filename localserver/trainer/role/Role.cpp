/*
 * Answers a client about its own role: the full sheet, the settings string, a new name, the sale
 * of two kinds of item, a heartbeat and the server's clock. roleModule registers the handlers, and
 * has those about other players registered too. Handlers given to order return their result, while
 * those given to answer write their reply themselves.
 */
#include "localserver/Game.h"
#include "localserver/items/bag/Bag.h"
#include "localserver/items/bag/room.h"
#include "localserver/pay/recharge/cards.h"
#include "localserver/start/login/roleName.h"
#include "localserver/trainer/fashion/Fashion.h"
#include "localserver/trainer/role/Settings.h"
#include "localserver/trainer/role/attributes.h"
#include "localserver/trainer/role/experience.h"
#include "localserver/trainer/role/otherPlayers.h"
#include "localserver/trainer/title/Titles.h"

namespace localserver {

namespace {

void writeRole(MessageWriter& out, const Player& player, double now) {
	auto all = attributesOf(player);
	constexpr int none = 0;
	// Each letter of a format string pairs with one argument in turn, so a field can only be added
	// or moved together with its letter, and with what the client reads.
	out.write<"ksccchchhh">(player.key(), player.name, player.sex, player.job, none, player.level, player.turn,
	                        player.level, none, none);
	out.write<"iIiihII">(player.golds, player.coins, player.popular, player.honour, player.scene, expOf(player),
	                     expForNextLevel(player.level));
	out.write<"iiiiiiiiii">(all.life, all.life, all.magic, all.magic, all.attack, all.strength, all.agility, all.spirit,
	                        all.constitution, all.defence);
	out.write<"iiiiiiiicc">(all.physicalResistance, all.magicResistance, all.dodge, all.critical, all.hit,
	                        all.toughness, all.speed, all.power, player.vip, player.state<TitleState>().titles.worn);
	constexpr int artifacts = 0, killRate = 0;
	out.write<"hhic">(artifacts, killRate, static_cast<int64_t>(now), player.state<FashionState>().worn);
}

/// Gives the player another name for a card; what 13014 answers.
int rename(Game& game, Player& player, const std::string& name) {
	enum { Done = 1, Refused, Taken, NoCard };
	constexpr int card = 21001;
	// The card is looked for here but taken only after the name has passed, so a refused or taken
	// name does not cost it.
	if (!has(player, card)) return NoCard;
	auto good = checkRoleName(name, game.people);
	if (good != Creation::Done) return good == Creation::NameTaken ? Taken : Refused;
	take(player, card);
	player.name = name;
	return Done;
}

/// Buys back one of an item for coins, if it is of the type.
bool dispose(Player& player, const engine::Key& key, int type) {
	const auto* item = findItem(player, key);
	const Money price{.coins = Config::Goods[type].sell_price};
	// The key comes from the client, so the item must exist and have the expected type, and the
	// coins must fit, before anything is taken.
	if (!item || item->type != type || !hasRoomFor(player, price)) return false;
	takeFrom(player, item->key, 1);
	earn(player, price);
	return true;
}

} // namespace

void roleModule(Game& game) {
	answerOtherPlayers(game);
	game.answer(13001, [&](Player& player, MessageReader&, MessageWriter& out) {
		// This runs before the sheet is written, so the sheet shows whatever it changes in the
		// player.
		updateCards(game, player);
		writeRole(out, player, game.now());
	});
	game.answer(13010, [](Player& player, MessageReader&, MessageWriter& out) {
		out.write<"s">(player.state<SettingsState>().flags);
	});
	game.answer(13011, [](Player& player, MessageReader& in, MessageWriter& out) {
		// The string is kept as it came, without being parsed, and 13010 sends the same string
		// back.
		player.state<SettingsState>().flags = in.read<"s">();
		out.write<"c">(1);
	});
	game.order<"s">(13014, rename);
	// Each pair is a message and the item type it sells: 13016 takes 21003 and 13017 takes 10004.
	// The type is captured by value, because the loop variable is gone when the handler runs.
	constexpr std::pair<int, int> disposals[] = {{13016, 21003}, {13017, 10004}};
	for (auto [messageId, type] : disposals)
		game.order<"k">(messageId,
		                [type](Player& player, const engine::Key& item) { return dispose(player, item, type); });
	// The heartbeat, which may go on when a player has left the game.
	game.answer(13020, [](Visitor&, MessageReader&, MessageWriter&) {});
	// The client's own byte goes back in front of the time. The handler holds game by reference,
	// so game must outlive it.
	game.answer(13021, [&](Player&, MessageReader& in, MessageWriter& out) {
		out.write<"ci">(in.read<"c">(), static_cast<int64_t>(game.now()));
	});
}

} // namespace localserver
