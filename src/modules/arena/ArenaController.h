#pragma once

#include "base/BaseController.h"
#include "engine/scene/Node.h"
#include "modules/arena/ArenaVo.h"

#include <optional>

namespace mirevale::arena {

/// Leads the arena: the ladder of all players of this server, whose places bring something every night. Its battles
/// are played where the idle battle runs.
class ArenaController : public Controller<ArenaController> {
public:
	ArenaController();
	~ArenaController() override { clock->remove(); }

	struct Model {
		/// Nothing until they have come.
		std::optional<ArenaInfo> arena;
		std::optional<HonorShop> shop;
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
	/// Buys an offer by its place in the shop.
	void request21011(int slot) { SendFmtToGame<"c">(21011, slot); }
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

	/// Carries the way back after a victory.
	Ref<Node> clock;
	/// Who was challenged.
	Pending<std::string> challenged;
	/// The place before the battle that goes on, and whether that has ended with a victory.
	int rankBefore = 0;
	bool hasWon = false;
};

} // namespace mirevale::arena
