#pragma once

#include "engine/net/MessageReader.h"

#include <array>
#include <string>
#include <vector>

namespace mirevale::starMap {

/// Life, attack, defence, hits, dodging, criticals, toughness, both resistances and speed: what stars can add, in the
/// order of the messages.
using Bonus = std::array<int, 10>;
Bonus readBonus(engine::MessageReader& message);

/// A star of a pet's map.
struct StarVo {
	void read(engine::MessageReader& message);

	int starID = 0;
	/// Star dust that one attempt takes.
	int starNum = 0;
	int diaNum = 0;
	bool state = false;
	std::string name;
	/// The map that it belongs to.
	std::string varietyname;
	int varietyID = 0;
	/// What it adds: the place in a Bonus, counted from 1, and how much.
	int type = 0, value = 0;
};

/// A pet's star map.
struct StarMapVo {
	void read(engine::MessageReader& message);

	/// How many attempts are made at once.
	int times = 0;
	/// What all of the pet's stars add.
	Bonus total{};
	/// The stars of the present map in their order.
	std::vector<StarVo> stars;
};

/// What became of one or more attempts to light stars.
struct StarReport {
	void read(engine::MessageReader& message);

	int times_total = 0, times_success = 0, times_fail = 0, cost = 0;
	Bonus gains{};
};

} // namespace mirevale::starMap
