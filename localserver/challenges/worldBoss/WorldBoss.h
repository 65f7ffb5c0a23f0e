#pragma once

#include "localserver/Player.h"

#include <map>

namespace localserver {

/// The fight of everybody against the mountain that turns over in its sleep. Who has joined strikes it once a minute;
/// an attack in between comes at once and begins the minute anew.
struct WorldBossState {
	static constexpr const char* name = "worldBoss";

	struct Hits {
		int strength = 0;
		int64_t damage = 0;
		/// Attacks in between that cost nothing.
		int free = 0;
		/// When it struck last, and how.
		double time = 0;
		int latest = 0;
		bool critical = false;

		FIELDS(strength, damage, free, time, latest, critical);
	};

	bool up = false;
	int hpMax = 0, hp = 0;
	/// By the ids of all who have joined.
	std::map<int, Hits> hits;
	/// Who struck the last blow, or 0.
	int killer = 0;

	FIELDS(up, hpMax, hp, hits, killer);
};

} // namespace localserver
