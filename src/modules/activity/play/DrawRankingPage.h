#pragma once

#include "common/RowList.h"
#include "modules/activity/ActivityPage.h"

namespace mirevale::activity {

/// Who summons the most pets, what the places bring, and chests for everybody who summons.
class DrawRankingPage : public ActivityPage {
public:
	DrawRankingPage();
	void onEnter() override;

private:
	struct Chest {
		int draws = 0, goods = 0, state = 0;
	};
	/// The gift for some places.
	struct Band {
		int first = 0, last = 0, gift = 0;
	};
	struct Draws {
		void read(engine::MessageReader& message);
		int own = 0, place = 0, seconds = 0;
		std::vector<Chest> chests;
		std::vector<Band> bands;
	};
	struct Ranked {
		void read(engine::MessageReader& message);
		int place = 0;
		std::string name;
		int draws = 0;
	};

	void show(const Draws& now);
	void showChests(const Draws& now);
	void showRanking(std::vector<Ranked> all);

	Known<Draws> draws{30180, activity_lang};
	/// The server tells it unasked.
	Known<std::vector<Ranked>> ranking{30181, activity_lang};
	RowList<> bands, places;
};

} // namespace mirevale::activity
