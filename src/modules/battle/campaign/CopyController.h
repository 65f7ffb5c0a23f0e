#pragma once

#include "modules/battle/campaign/CopyVo.h"
#include "ui/BaseController.h"

#include <functional>
#include <optional>

namespace mirevale::campaign {

/// Leads the campaign: where the idle battle runs, the bosses of the maps, and the tries that all of them share.
class CopyController : public BaseController {
public:
	CopyController();

	/// How the campaign stands.
	Known<CopyVo> campaign;

	/// The newest map on which the team wins: that of its level, and for three beginners one a little above.
	int bestMap() const;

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

	/// Asks the player whether to buy one more try.
	void buyTry();

private:
	enum Kind { Move = 0, Boss = 1 };

	void follow(const CopyVo& now);
	/// Marks the way to a better map, for who wins where the idle battle runs.
	void markBetterMap();
	/// Does something that takes a try; without one left the player is asked to use a ticket for it.
	void withTry(std::function<void()> act);
	void start(int map, Kind kind);
	void swept(MessageReader& answer, int map, bool here);

	Known<TryPriceVo> tryPrice;
	/// The newest map that was open; 0 before the server has told.
	int newest = 0;
};

} // namespace mirevale::campaign
