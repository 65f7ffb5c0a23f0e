#pragma once

#include "modules/activities/activity/ActivityPage.h"
#include "ui/RowList.h"

#include <array>

namespace mirevale::activity {

/// Those who were sent the most flowers, and who holds the two titles for them.
class FlowerRankingPage : public ActivityPage {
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

	void show(const Lists& now);
	/// Without a holder the title is vacant.
	void showTitle(int number, const Holder* holder);

	Known<Lists> loved{30230, activity_lang};
	Known<std::vector<Holder>> holders{30231, activity_lang};
	std::array<RowList<>, 2> rows;
};

} // namespace mirevale::activity
