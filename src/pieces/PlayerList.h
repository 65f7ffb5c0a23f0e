#pragma once

#include "pieces/PlayerRow.h"
#include "ui/RowList.h"

namespace mirevale {

/// A ranking of players, in any scrolling list:
///
/// PlayerList players{find<ScrollView>("list")};
/// players.show({{.who = key, .place = 1, .job = 2, .level = 80, .name = "云小舟", .line = markup}});
///
/// A tap opens the player's card and comes back to here. Long rankings are built a few rows at a time.
class PlayerList {
public:
	explicit PlayerList(const Ref<ScrollView>& scrollView);

	/// Shows these players, in their order.
	void show(std::vector<Ranked> newPlayers);
	/// Shows nobody while it isn't known yet who is there.
	void clear() { rows.clear(); }

private:
	Ref<ScrollView> view;
	std::vector<Ranked> players;
	RowList<PlayerRow> rows;
};

} // namespace mirevale
