#pragma once

#include "common/RowList.h"
#include "modules/activity/play/PlayPage.h"

namespace mirevale::activity {

/// Who summons the most pets, what the places bring, and chests for everybody who summons.
class DrawRankingPage : public PlayPage {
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
		int place = 0;
		std::string name;
		int draws = 0;
	};

	void update(const Draws& draws);
	void showChests(const Draws& draws);
	void showRanking(std::vector<Ranked> all);

	RowList<> bands, places;
};

} // namespace mirevale::activity
