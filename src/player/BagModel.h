#pragma once

#include "player/GoodsVo.h"
#include "player/ItemLocation.h"

#include <map>
#include <vector>

namespace mirevale {

/// The player's items as the server told of them last, by where they are. BagUtils.h counts and searches in them.
class BagModel {
public:
	/// Reads what one location holds; elsewhere all is as it was known.
	void read(engine::MessageReader& answer);
	/// Puts in what a location holds. An item is at one place only: others lose it.
	void put(ItemLocation location, std::vector<GoodsVo> items);

	/// What is at a location, in the server's order. It lasts until the next items arrive: don't keep it.
	const std::vector<GoodsVo>& at(ItemLocation location) const;
	const std::vector<GoodsVo>& bag() const { return at(LOCATION_BAG); }
	/// The item with this key, wherever it is, or nothing.
	const GoodsVo* find(const engine::Key& key) const;
	/// The same by the number alone, for messages that tell no more. Of two the first counts.
	const GoodsVo* findByNumber(int number) const;
	/// What the role wears in a slot, 1 to 7, or nothing.
	const GoodsVo* getFigureEquip(int subtype) const;
	/// What the pet at a fight position wears in a slot, 1 to 6, or nothing.
	const GoodsVo* getPetEquip(int subtype, int position) const;

	/// Puts in what an item has become; one that isn't there is left out.
	void replace(const GoodsVo& item);
	/// What these items were is gone, before the server has told anew what is left.
	void remove(const std::vector<engine::Key>& keys);

	/// Where something has changed last.
	ItemLocation latest = LOCATION_BAG;
	int bagUseNum = 0, bagMaxNum = 0;
	/// Diamonds for the next ten places.
	int bagUpNeedGolds = 0;
	/// What the furnace has gathered.
	int64_t fireValue = 0;

private:
	std::map<ItemLocation, std::vector<GoodsVo>> lists;
};

} // namespace mirevale
