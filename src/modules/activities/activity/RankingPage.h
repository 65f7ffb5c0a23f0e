#pragma once

#include "modules/activities/activity/ActivityPage.h"
#include "pieces/Chest.h"
#include "pieces/PlayerList.h"

namespace mirevale::activity {

/// A season in which top-ups or spending count twice: for chests along a bar, and for a place among all players.
class RankingPage : public ActivityPage {
public:
	/// The season's activity, and the first of its three messages.
	RankingPage(int type, int first);
	void onEnter() override;

private:
	/// What a place wins.
	struct PlaceGift {
		void read(engine::MessageReader& message) { std::tie(place, gift) = message.read<"hi">(); }
		int place = 0, gift = 0;
	};
	struct Season {
		void read(engine::MessageReader& message);
		std::vector<Chest> chests;
		std::vector<PlaceGift> gifts;
		int seconds = 0, golds = 0;
	};
	struct Rival {
		void read(engine::MessageReader& message) { std::tie(golds, place, name) = message.read<"iCs">(); }
		int golds = 0, place = 0;
		std::string name;
	};
	struct Ranking {
		void read(engine::MessageReader& message);
		std::vector<Rival> rivals;
		/// The player's own place; 0 when it has none.
		int own = 0;
	};

	void showSeason(const Season& now);
	/// Shows the players by their places, and what each place wins; a place that nobody has waits for somebody.
	void showPlaces();

	Known<Season> season;
	Known<Ranking> ranking;
	const int claim;
	PlayerList players;
};

} // namespace mirevale::activity
