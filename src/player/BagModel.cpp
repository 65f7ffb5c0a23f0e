#include "player/BagController.h"

#include <algorithm>
#include <set>

namespace mirevale {

namespace {
const GoodsVo* firstIn(const std::vector<GoodsVo>& items, auto&& question) {
	auto found = std::find_if(items.begin(), items.end(), question);
	return found == items.end() ? nullptr : &*found;
}
} // namespace

const std::vector<GoodsVo>& BagModel::at(ItemLocation location) const {
	static const std::vector<GoodsVo> none;
	auto found = lists.find(location);
	return found == lists.end() ? none : found->second;
}

const GoodsVo* BagModel::find(const engine::Key& key) const {
	for (const auto& [location, items] : lists)
		if (auto* item = firstIn(items, [&](const GoodsVo& each) { return each.key == key; })) return item;
	return nullptr;
}

const GoodsVo* BagModel::findByNumber(int number) const {
	for (const auto& [location, items] : lists)
		if (auto* item = firstIn(items, [=](const GoodsVo& each) { return each.key.id == number; })) return item;
	return nullptr;
}

const GoodsVo* BagModel::getFigureEquip(int subtype) const {
	return firstIn(at(LOCATION_FIGURE), [=](const GoodsVo& each) { return each.subtype == subtype; });
}

const GoodsVo* BagModel::getPetEquip(int subtype, int position) const {
	return firstIn(at(LOCATION_SPRITE),
	               [=](const GoodsVo& each) { return each.subtype == subtype && each.petId == position; });
}

void BagModel::read(engine::MessageReader& answer) {
	const int place = answer.read<"c">();
	auto items = answer.list<GoodsVo>();
	const auto [used, most, smelted, price] = answer.read<"hhii">();
	*this = owned();
	if (place < LOCATION_FIGURE || place > LOCATION_SPRITE) return;
	put(static_cast<ItemLocation>(place), std::move(items));
	bagUseNum = used;
	bagMaxNum = most;
	fireValue = smelted;
	bagUpNeedGolds = price;
}

void BagModel::put(ItemLocation location, std::vector<GoodsVo> items) {
	std::set<engine::Key> keys;
	std::erase_if(items, [&](const GoodsVo& each) { return !keys.insert(each.key).second; });
	for (auto& [other, its] : lists)
		if (other != location) std::erase_if(its, [&](const GoodsVo& each) { return keys.contains(each.key); });
	lists[location] = std::move(items);
	latest = location;
}

void BagModel::replace(const GoodsVo& item) {
	for (auto& [location, items] : lists)
		for (auto& each : items)
			if (each.key == item.key) {
				each = item;
				latest = location;
			}
}

void BagModel::remove(const std::vector<engine::Key>& keys) {
	for (auto& [location, items] : lists)
		std::erase_if(items, [&](const GoodsVo& each) { return std::ranges::find(keys, each.key) != keys.end(); });
}

} // namespace mirevale
