#pragma once

#include "base/BaseController.h"
#include "common/SeenPrices.h"
#include "modules/arena/ArenaVo.h"

#include <optional>

namespace mirevale::arena {

/// Leads the arena: the ladder of all players of this server, whose places bring something every night. Its battles
/// are played where the idle battle runs.
class ArenaController : public Controller<ArenaController> {
public:
	ArenaController();

	struct Model {
		/// Nothing until it has come.
		std::optional<ArenaInfo> arena;
		/// Its offers change with every purchase, and when the player pays for others.
		SeenPrices<HonorShop> shop{[] { the<ArenaController>().request21010(); }};
	} model;

	/// Opens the arena, from a level on.
	void onEnter();
	/// Asks for the own place and for other opponents.
	void request21001() { AskGame(21001); }
	/// Challenges an opponent. The battle follows when the server agrees.
	void request21002(const ArenaRole& opponent);
	/// Asks what one more challenge costs, and then the player whether to buy it.
	void request21003() { AskGame(21003); }
	/// Asks for the honour shop; ARENA_SHOP tells when it has come.
	void request21010() { AskGame(21010); }
	/// Buys an offer, if it is still there.
	void request21011(const HonorShop::Offer& offer);
	/// Pays for other offers, once the player has agreed to the price.
	void refreshShop();

private:
	void response21001();
	void response21002();
	void response21003();
	void response21004();
	void response21005();
	void response21010();
	void response21011();
	void setTimes(int left);
	/// Tells what a won battle has changed.
	void tellProgress();

	/// Diamonds for one more challenge.
	SeenPrices<int> timesPrice;
	/// Who was challenged.
	Pending<std::string> challenged;
	/// The place before the battle that goes on, and whether that has ended with a victory.
	int rankBefore = 0;
	bool hasWon = false;
};

} // namespace mirevale::arena
