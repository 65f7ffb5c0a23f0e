#pragma once

#include "modules/activity/ActivityPage.h"
#include "modules/rank/PlayerList.h"

#include <map>

namespace mirevale::activity {

/// A season in which top-ups or spending count twice: for chests along a bar, and for a place among all players.
class RankingPage : public ActivityPage {
public:
	/// The season's activity, and the first of its three messages.
	RankingPage(int type, int newMessage);

private:
	void showState();
	void showRanking();
	/// The players by their places, and what each place wins; a place that nobody has waits for somebody.
	void fill();

	const int first;
	/// The player's own place; 0 when it has none.
	int own = 0;
	std::map<int, int> gifts;
	std::vector<rank::Ranked> ranked;
	rank::PlayerList players;
};

} // namespace mirevale::activity
