/*
 * Answers the client about the player itself: its figures, its settings and the server's time.
 * writeRole gathers the figures anew for each request, so no copy has to be kept up to date here.
 * The settings are one string that is stored and returned without a look inside.
 */
#include "localserver/Game.h"
#include "localserver/Modules.h"
#include "localserver/role/Settings.h"
#include "localserver/role/attributes.h"
#include "localserver/role/experience.h"

namespace localserver {

namespace {

// The values have no names in the message, so they and their format letters must keep their order,
// the zeros included.
void writeRole(MessageWriter& out, const Player& player, double now) {
	auto all = attributesOf(player);
	constexpr int none = 0;
	out.write<"ihhsccchchhh">(player.id, serverId, platformId, player.name, player.sex, player.job, none, player.level,
	                          player.turn, player.level, none, none);
	// The last value is the whole cost of the level, not what is left of it: 10 * 10 * 50 + 50 =
	// 5050 at level 10.
	out.write<"iIiihII">(player.golds, player.coins, player.popular, player.honour, player.scene, player.exp,
	                     expForNextLevel(player.level));
	out.write<"iiiiiiiiii">(all.life, all.life, all.magic, all.magic, all.attack, all.strength, all.agility, all.spirit,
	                        all.constitution, all.defence);
	out.write<"iiiiiiiicc">(all.physicalResistance, all.magicResistance, all.dodge, all.critical, all.hit,
	                        all.toughness, all.speed, all.power, player.vip, none);
	constexpr int artifacts = 0, killRate = 0, costume = 0;
	out.write<"hhic">(artifacts, killRate, static_cast<int64_t>(now), costume);
}

} // namespace

void roleModule(Game& game) {
	game.answer(13001, [&](Player& player, MessageReader&, MessageWriter& out) { writeRole(out, player, game.now()); });
	game.answer(13010, [](Player& player, MessageReader&, MessageWriter& out) {
		out.write<"s">(player.state<SettingsState>().flags);
	});
	game.answer(13011, [](Player& player, MessageReader& in, MessageWriter& out) {
		player.state<SettingsState>().flags = in.read<"s">();
		out.write<"c">(1);
	});
	// The heartbeat, which may go on when a player has left the game.
	game.answer(13020, [](Visitor&, MessageReader&, MessageWriter&) {});
	game.answer(13021, [&](Player&, MessageReader& in, MessageWriter& out) {
		// Sends back the byte that came in, with the time cut to a whole number.
		out.write<"ci">(in.read<"c">(), static_cast<int64_t>(game.now()));
	});
}

} // namespace localserver
