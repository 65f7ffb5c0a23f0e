#pragma once

#include "modules/activity/play/RowShopPage.h"

namespace mirevale::activity {

/// A merchant who gives gifts for things of the bag.
class ExchangePage : public RowShopPage {
public:
	ExchangePage();

private:
	/// A gift, what is paid for it, and how often still; -1 for any number of times.
	struct Exchange {
		int id = 0, gift = 0, type = 0, num = 0, left = 0;
	};
	struct Exchanges {
		void read(engine::MessageReader& message);
		int seconds = 0;
		std::vector<Exchange> rows;
	};

	void exchange(const Exchange& offer);
};

} // namespace mirevale::activity
