#pragma once

#include "base/BaseController.h"
#include "common/SeenPrices.h"
#include "modules/copy/CopyVo.h"

#include <functional>
#include <optional>

namespace mirevale::copy {

/// Leads the campaign: where the idle battle runs, the bosses of the maps, and the tries that all of them share.
class CopyController : public Controller<CopyController> {
public:
	CopyController();

	/// The last that the server told.
	CopyVo model;

	/// Opens the list of maps, at a region or with 0 at the one where the player is. Whoever knows how many idle
	/// battles the player wins, in per cent, says it: the list then shows when the newest boss can be beaten.
	void onEnter(std::optional<int> rate = {}, int capture = 0);
	/// Opens the world map.
	void openMap(std::optional<int> rate = {});

	/// Fights a map's boss, or has the server settle that at once. Without tries left the player may use a ticket.
	void challenge(int map);
	void sweep(int map);
	/// Whether the player may sweep a map's boss.
	bool canSweep(int map) const;
	/// Has the idle battle run on a map. Where it already does, the boss is next, if the player can still fight one.
	void choose(int map);

	/// Asks how the campaign stands.
	void request12001() { AskGame(12001); }
	void response12001();
	void response12002();
	/// Asks what one more try costs, and then the player whether to buy it.
	void request12101() { AskGame(12101); }
	void response12101();
	void response12102();
	void response12105();

private:
	enum Kind { Move = 0, Boss = 1 };

	/// Does something that takes a try; without one left the player is asked to use a ticket for it.
	void withTry(std::function<void()> act);
	void request12002(int map, Kind kind) { SendFmtToGame<"hc">(12002, map, kind); }
	/// The idle battle runs on this map now.
	void arriveAt(int map);

	/// The maps whose bosses are being swept.
	Pending<int> sweeps;
	/// Diamonds for one more try.
	SeenPrices<int> tryPrice;
};

} // namespace mirevale::copy
