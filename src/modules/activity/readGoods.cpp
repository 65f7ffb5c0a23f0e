#include "modules/activity/readGoods.h"

#include "utils/utils.h"

namespace mirevale::activity {

std::vector<bag::BaseGoods> readGoods(engine::MessageReader& in) {
	// Diamonds have two items, of which only one has a picture of its own.
	constexpr int otherDiamonds = 240'001, diamonds = 1001;
	std::vector<bag::BaseGoods> goods;
	for (auto [type, count] : in.list<"ii">()) goods.emplace_back(type == otherDiamonds ? diamonds : type, count);
	return goods;
}

std::string dates(int64_t begin, int64_t end) {
	return fmt::format("{}~{}", timeConversion(begin, "yyyy-mm-dd"), timeConversion(end, "yyyy-mm-dd"));
}

} // namespace mirevale::activity
