#pragma once

#include "localserver/Player.h"

namespace localserver {

/// A guardian beast that a player owns.
struct Guardian {
	int id = 0;
	/// Its row in Config::Guardian.
	int type = 0;
	int level = 1;
	int star = 0;
	/// Whether it is the one that fights.
	bool fights = false;
	/// The entry of the pet bar that it protects, or 0.
	int protects = 0;

	void fields(auto&& field) {
		field("id", id);
		field("type", type);
		field("level", level);
		field("star", star);
		field("fights", fights);
		field("protects", protects);
	}
};

/// All guardians of a player. New ones have none.
struct GuardianState {
	static constexpr const char* name = "guardians";
	std::vector<Guardian> guardians;
	int lastGuardian = 0;

	/// Adds those of an invented player.
	void begin(Player& player);
	void fields(auto&& field) {
		field("guardians", guardians);
		field("lastGuardian", lastGuardian);
	}
};

/// Writes a guardian as every message that carries guardians does.
void writeGuardian(engine::MessageWriter& out, const Guardian& guardian);

} // namespace localserver
