#include "modules/activities/activity/readGoods.h"

#include "core/days.h"

#include <chrono>
#include <fmt/format.h>

namespace mirevale::activity {

std::vector<BaseGoods> readGoods(engine::MessageReader& in) {
	// Diamonds have two items, of which only one has a picture of its own.
	constexpr int otherDiamonds = 240'001, diamonds = 1001;
	std::vector<BaseGoods> goods;
	for (auto [type, count] : in.list<"ii">()) goods.emplace_back(type == otherDiamonds ? diamonds : type, count);
	return goods;
}

std::string dates(int64_t begin, int64_t end) {
	// Activities begin and end with the days of China, wherever the player is.
	auto date = [](int64_t moment) {
		const std::chrono::year_month_day day{
		    std::chrono::sys_days(std::chrono::days(dayOf(static_cast<double>(moment))))};
		return fmt::format("{}/{:02}/{:02}", int(day.year()), unsigned(day.month()), unsigned(day.day()));
	};
	return date(begin) + "~" + date(end);
}

} // namespace mirevale::activity
