#pragma once

#include "localserver/Player.h"

namespace localserver {

/// A guardian beast that a player owns.
struct Guardian {
	int id = 0;
	/// Its row in Config::Guardian.
	int type = 0;
	int level = 1;
	/// Whether it is the one that fights.
	bool fights = false;

	void fields(auto&& field) {
		field("id", id);
		field("type", type);
		field("level", level);
		field("fights", fights);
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

} // namespace localserver
