#pragma once

#include "core/TimeLeft.h"
#include "core/engine.h"
#include "engine/net/MessageReader.h"

#include <string>
#include <vector>

namespace mirevale::peakArena {

/// Somebody on the player's floor.
struct FloorPlayer {
	void read(engine::MessageReader& message) {
		std::tie(type, who, turnType, level, job, capacity, score, name, guildName) = message.read<"ckchciiss">();
	}

	int type = 0;
	Key who;
	int turnType = 0, level = 0, job = 1;
	int capacity = 0, score = 0;
	std::string name, guildName;
};

/// The player's floor of the tower.
struct TowerFloor {
	void read(engine::MessageReader& message) {
		std::tie(floor, score, nextScore) = message.read<"cii">();
		players = message.list<FloorPlayer>();
	}

	/// From 1 up.
	int floor = 0;
	/// The player's score, and the one that opens the next floor.
	int score = 0, nextScore = 0;
	/// Who else is there; some servers name the player, too.
	std::vector<FloorPlayer> players;
};

/// For how long the tower is still open; not at all while it is closed.
struct TowerHours {
	void read(engine::MessageReader& message) { left = message.read<"i">(); }
	TimeLeft left;
};

/// A fight that the player had.
struct LoggedFight {
	struct Side {
		void read(engine::MessageReader& message) { std::tie(name, who, job, status, score) = message.read<"skcch">(); }
		std::string name;
		Key who;
		int job = 1;
		/// 1 for who has won.
		int status = 0;
		/// What the fight has changed.
		int score = 0;
	};
	void read(engine::MessageReader& message) {
		key = message.read<"s">();
		for (auto& side : sides) side.read(message);
	}

	/// Names the fight when its replay is asked for.
	std::string key;
	Side sides[2];
};

} // namespace mirevale::peakArena
