#pragma once

#include "localserver/battle/fight/Fighter.h"

namespace localserver {

struct Pet;

/// A guardian beast that a player owns.
struct Guardian {
	engine::Key key{0, serverId, platformId};
	/// Its row in Config::Guardian.
	int type = 0;
	int level = 1;
	/// Experience within its level.
	int exp = 0;
	/// 0 to 7.
	int star = 0;
	/// How far it is refined, and the experience of that within its stage.
	int stage = 0, stageExp = 0;
	/// Whether it is the one that fights.
	bool fights = false;
	/// The entry of the pet bar that it protects, or 0.
	int protects = 0;

	void fields(auto&& field) {
		field("id", key.id);
		field("server", key.server);
		field("platform", key.platform);
		field("type", type);
		field("level", level);
		field("exp", exp);
		field("star", star);
		field("stage", stage);
		field("stageExp", stageExp);
		field("fights", fights);
		field("protects", protects);
	}
};

/// All guardians of a player. New ones have none.
struct GuardianState {
	static constexpr const char* name = "guardians";
	std::vector<Guardian> guardians;
	int lastGuardian = 0;

	/// The guardian with this key, or nothing.
	Guardian* find(const engine::Key& key);

	/// Adds those of an invented player.
	void begin(Player& player);
	FIELDS(guardians, lastGuardian);
};

/// Gives a player a new guardian, which waits to be chosen. The result stays where it is until the next one comes or
/// goes.
Guardian& addGuardian(Player& player, int type);

/// A guardian as it goes into battle.
Fighter fighterOf(const Guardian& guardian);

/// What guardians give to a fighting pet: the one that protects it a share of its own strength, and all that fight or
/// protect what they are refined to, some of it as per cent of what the pet has.
struct GuardianHelp {
	Config::GoodsAttributes attributes, percents;
};
GuardianHelp helpOfGuardians(const Player& player, const Pet& pet);

/// Writes a guardian as every message that carries guardians does.
void writeGuardian(engine::MessageWriter& out, const Guardian& guardian);

} // namespace localserver
