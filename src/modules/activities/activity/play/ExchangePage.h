#pragma once

#include "modules/activities/activity/play/RowShopPage.h"

namespace mirevale::activity {

/// A merchant who gives gifts for things of the bag.
class ExchangePage : public RowShopPage {
public:
	ExchangePage();

private:
	/// A gift, what is paid for it, and how often still; -1 for any number of times.
	struct Exchange {
		void read(engine::MessageReader& message) { std::tie(id, gift, type, num, left) = message.read<"ciiii">(); }
		int id = 0, gift = 0, type = 0, num = 0, left = 0;
	};

	void exchange(const Exchange& offer, const Cells& cells);

	Known<Shop<Exchange>> shop{30220, activity_lang};
};

} // namespace mirevale::activity
