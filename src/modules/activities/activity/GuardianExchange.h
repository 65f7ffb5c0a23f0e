#pragma once

#include "modules/activities/activity/activity_lang.h"
#include "pieces/OfferGrid.h"
#include "ui/ScreenView.h"

namespace mirevale::activity {

/// Where the shards of guardians are exchanged that the seven days and shops bring.
class GuardianExchange : public ScreenView {
public:
	GuardianExchange();

private:
	struct Exchange {
		void read(engine::MessageReader& message) {
			std::tie(id, type, limit, done, num, price) = message.read<"hihhhh">();
		}
		int id = 0, type = 0, limit = 0, done = 0, num = 0, price = 0;
	};
	struct Exchanges {
		void read(engine::MessageReader& message) {
			shards = message.read<"i">();
			list = message.list<Exchange>();
		}
		int shards = 0;
		std::vector<Exchange> list;
	};

	void show(const Exchanges& now);
	void exchange(int id, int count);

	Known<Exchanges> exchanges{36504, activity_lang, "acvSevenResult"};
	OfferGrid offers;
};

} // namespace mirevale::activity
