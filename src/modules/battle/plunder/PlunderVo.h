#pragma once

#include "core/TimeLeft.h"
#include "core/engine.h"
#include "engine/net/MessageReader.h"

#include <string>
#include <vector>

namespace mirevale::plunder {

/// The players whose idle battles run on the same map, and what plundering them takes.
struct PlunderVo {
	struct Role {
		void read(engine::MessageReader& message);

		engine::Key key;
		int level = 0, job = 1;
		/// Until when it can't be plundered.
		TimeLeft time;
		/// Empty until the player has paid for the names.
		std::string name;
	};

	void read(engine::MessageReader& message);

	/// Fights that are left today.
	int count = 0;
	/// The player's own protection.
	TimeLeft cdTime;
	/// Diamonds for one more fight, and coins for other players, as they were when this was told.
	int needgoldBuy = 0, needCoinRefresh = 0;
	std::vector<Role> roleList;

	/// Whether the player has paid for their names.
	bool isNamed() const {
		return std::ranges::any_of(roleList, [](const Role& role) { return !role.name.empty(); });
	}
};

} // namespace mirevale::plunder
