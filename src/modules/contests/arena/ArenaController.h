#pragma once

#include "modules/contests/arena/ArenaVo.h"
#include "ui/BaseController.h"

namespace mirevale::arena {

/// Leads the arena: the ladder of all players of this server, whose places bring something every night. Its battles
/// are played where the idle battle runs, and lead back to it.
class ArenaController : public BaseController {
public:
	ArenaController();

	/// Challenges an opponent. The battle follows when the server agrees.
	void challenge(const ArenaRole& opponent);

	/// Each answer brings other opponents: it is asked for only when the player wants some, and when it's out of date.
	Known<ArenaInfo> arena;

private:
	void triesChanged();
	void onFightEnded(bool victory);
	/// Tells what a won battle has changed. A lost one has no toast: FailView shows what would help.
	void tellProgress(const ArenaInfo& now);

	Orders challenges;
	/// The place before the battle that goes on, and whether that has ended with a victory.
	int rankBefore = 0;
	bool hasWon = false;
};

} // namespace mirevale::arena
