#include "localserver/Game.h"
#include "localserver/Modules.h"
#include "localserver/role/Settings.h"

namespace localserver {

namespace {

/// What a level adds to a trainer of each job: life, attack and defence.
struct Growth {
	int life, attack, defence;
};
constexpr Growth growths[] = {{90, 9, 8}, {60, 14, 5}, {75, 11, 7}};

uint32_t expForNextLevel(int level) { return static_cast<uint32_t>(level) * static_cast<uint32_t>(level) * 50 + 50; }

void writeRole(MessageWriter& out, const Player& player, double now) {
	auto growth = growths[std::clamp(player.job, 1, 3) - 1];
	int level = player.level;
	int life = 200 + level * growth.life, magic = 100 + level * 10;
	int attack = 20 + level * growth.attack, defence = 10 + level * growth.defence;
	int resistance = defence / 2, skill = 10 + level * 2;
	int power = attack * 4 + defence * 2 + life / 2;

	constexpr int none = 0;
	out.write<"ihhsccchchhh">(player.id, serverId, platformId, player.name, player.sex, player.job, none, level,
	                          player.turn, level, none, none);
	out.write<"iIiihII">(player.golds, player.coins, player.popular, player.honour, player.scene, player.exp,
	                     expForNextLevel(level));
	out.write<"iiii">(life, life, magic, magic);
	// Attack, strength, agility, spirit, constitution and defence.
	out.write<"iiiiii">(attack, skill, skill, skill, skill, defence);
	// Resistances, dodge, critical, hit, toughness and speed.
	out.write<"iiiiiii">(resistance, resistance, skill, skill, skill, skill, 100 + level);
	out.write<"icc">(power, none, none);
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
		out.write<"ci">(in.read<"c">(), static_cast<int64_t>(game.now()));
	});
}

} // namespace localserver
