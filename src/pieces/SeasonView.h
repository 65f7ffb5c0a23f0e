#pragma once

#include "pieces/PlayerList.h"
#include "pieces/Season.h"
#include "ui/PopupView.h"

namespace mirevale {

/// A pop-up about a contest in which places count: the own place, how long it lasts, the ranking, and what places win.
/// ContestWeek opens it and keeps it up to date.
class SeasonView : public PopupView {
public:
	SeasonView();

	void setInfo(Season newSeason);
	void onEnter() override;
	/// Shows newer facts when this season is still on the screen; otherwise nothing happens.
	void renew(Season newSeason);

private:
	enum Tab { Ranking = 1, Prizes };

	void choose(int tab);
	void refresh();
	void fill(Node& row, const PlacePrize& prize);

	Season season;
	PlayerList players;
	RowList<> prizes;
};

} // namespace mirevale
