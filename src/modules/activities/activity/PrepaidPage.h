#pragma once

#include "modules/activities/activity/ActivityPage.h"
#include "pieces/PrizeList.h"

namespace mirevale::activity {

/// One large top-up pays for several days.
class PrepaidPage : public ActivityPage {
public:
	PrepaidPage();

private:
	struct Rebate {
		void read(engine::MessageReader& message) {
			std::tie(id, golds, gifts[0], gifts[1], days, state) = message.read<"iiiicc">();
		}
		int id = 0, golds = 0, gifts[2] = {}, days = 0, state = 0;
	};
	struct Rebates {
		void read(engine::MessageReader& message) {
			std::tie(left, claims) = message.read<"ii">();
			list = message.list<Rebate>();
		}
		int left = 0, claims = 0;
		std::vector<Rebate> list;
	};

	void show(const Rebates& now);

	Known<Rebates> rebates{30505, activity_lang};
	PrizeList prizes;
};

} // namespace mirevale::activity
