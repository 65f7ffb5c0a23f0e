#include "player/NewItems.h"

namespace mirevale {

void NewItems::look(const BagModel& items) {
	for (auto location : {LOCATION_FIGURE, LOCATION_SPRITE, LOCATION_BAG})
		for (const auto& item : items.at(location)) {
			auto [before, unknown] = known.try_emplace(item.key, item.num);
			if (location == LOCATION_BAG && !isFirst && (unknown || before->second < item.num)) fresh.insert(item.key);
			before->second = item.num;
		}
	isFirst = false;
}

} // namespace mirevale
