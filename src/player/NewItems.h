#pragma once

#include "player/BagModel.h"

#include <set>

namespace mirevale {

/// Knows which items have come into the bag, or more of them, since the player has seen it last. What lay there when
/// the login began, and what a pet took off, is nothing new.
class NewItems {
public:
	void look(const BagModel& items);
	bool contains(const GoodsVo& item) const { return fresh.contains(item.key); }
	void markSeen() { fresh.clear(); }
	void markSeen(const GoodsVo& item) { fresh.erase(item.key); }

private:
	bool isFirst = true;
	/// The counts of all items that were ever told of, and those that are new.
	std::map<engine::Key, int> known;
	std::set<engine::Key> fresh;
};

} // namespace mirevale
