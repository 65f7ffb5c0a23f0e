#pragma once

#include "core/engine.h"
#include "engine/base/Clock.h"
#include "engine/net/MessageReader.h"

#include <string>
#include <vector>

namespace mirevale::fight {

/// Until when somebody can't be plundered.
class Protection {
public:
	Protection() = default;
	explicit Protection(int seconds)
	    : end(the<Clock>().steady() + seconds) {}
	/// Seconds; 0 when it is over.
	double left() const { return std::max(0.0, end - the<Clock>().steady()); }

private:
	double end = 0;
};

/// The players whose idle battles run on the same map, and what plundering them takes.
struct SameSceneVo {
	struct Role {
		void read(engine::MessageReader& message);

		engine::Key key;
		int level = 0, job = 1;
		Protection time;
		/// Empty until the player has paid for the names.
		std::string name;
	};

	void read(engine::MessageReader& message);

	/// Fights that are left today.
	int count = 0;
	/// The player's own protection.
	Protection cdTime;
	/// Diamonds for one more fight, and coins for other players, as they were when this was told.
	int needgoldBuy = 0, needCoinRefresh = 0;
	std::vector<Role> roleList;
};

} // namespace mirevale::fight
