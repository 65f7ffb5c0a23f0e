#pragma once

#include "common/RowList.h"
#include "modules/activity/play/PlayPage.h"

#include <array>

namespace mirevale::activity {

/// Those who were sent the most flowers, and who holds the two titles for them.
class FlowerRankingPage : public PlayPage {
public:
	FlowerRankingPage();

private:
	struct Loved {
		void read(engine::MessageReader& message);
		int place = 0;
		Key who;
		std::string name;
		int sex = 0, flowers = 0;
	};
	struct Lists {
		void read(engine::MessageReader& message);
		std::array<std::vector<Loved>, 2> lists;
	};
	struct Holder {
		void read(engine::MessageReader& message);
		int number = 0, job = 0;
		Key who;
		std::string name, text;
		int life = 0, attack = 0, costume = 0;
	};

	/// Without a holder the title is vacant.
	void showTitle(int number, const Holder* holder);

	std::array<RowList<>, 2> rows;
};

} // namespace mirevale::activity
