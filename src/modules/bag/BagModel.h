#pragma once

#include "modules/bag/GoodsVo.h"
#include "modules/bag/ItemLocation.h"

#include <map>
#include <set>
#include <vector>

namespace mirevale::bag {

/// The player's items as the server told of them last, by where they are. BagUtils.h counts and searches in them.
class BagModel {
public:
	/// What is at a location, in the server's order. It lasts until the next items arrive: don't keep it.
	const std::vector<GoodsVo>& at(ItemLocation location) const;
	const std::vector<GoodsVo>& bag() const { return at(LOCATION_BAG); }
	/// The item with this key, wherever it is, or nothing.
	const GoodsVo* find(const engine::Key& key) const;
	/// The same by the number alone, for messages and features that are told no more. Of two the first counts.
	const GoodsVo* findByNumber(int number) const;
	/// What the role wears in a slot, 1 to 7, or nothing.
	const GoodsVo* getFigureEquip(int subtype) const;
	/// What the pet at a fight position wears in a slot, 1 to 6, or nothing.
	const GoodsVo* getPetEquip(int subtype, int position) const;

	/// Puts in what a location holds now. An item is at one place only: others lose it.
	void put(ItemLocation location, std::vector<GoodsVo> items);

	/// Puts in what an item has become; one that isn't there is left out.
	void replace(const GoodsVo& item);
	/// What these items were is gone, before the server has told anew what is left.
	void remove(const std::vector<engine::Key>& keys);

	/// Whether an item came into the bag, or more of it, since the player has seen the bag last.
	bool isNew(const GoodsVo& item) const { return fresh.contains(item.key); }
	void markSeen() { fresh.clear(); }
	void markSeen(const GoodsVo& item) { fresh.erase(item.key); }

	int bagUseNum = 0, bagMaxNum = 0;
	/// What the furnace has gathered.
	int64_t fireValue = 0;

private:
	std::map<ItemLocation, std::vector<GoodsVo>> lists;
	/// The counts of all items that were ever told of, and those that are new.
	std::map<engine::Key, int> known;
	std::set<engine::Key> fresh;
};

} // namespace mirevale::bag
