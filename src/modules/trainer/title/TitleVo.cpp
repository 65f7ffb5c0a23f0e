/*
 * Reads titles and badges from messages into lists that can be searched by number. Both kinds of
 * list end in take(), which notes the worn entry, adds up the won ones and sorts.
 */
#include "modules/trainer/title/TitleVo.h"

#include <algorithm>

namespace mirevale::title {

void TitleVo::read(engine::MessageReader& message) {
	std::tie(type, name, desc, is_dress, is_open) = message.read<"csscc">();
	for (auto [attribute, num] : message.list<"ci">()) prop.push_back({attribute, num});
}

void TitleList::take(std::vector<TitleVo> all) {
	list = std::move(all);
	for (const auto& one : list) {
		if (one.is_dress) dress = one.type;
		opennum += one.is_open > 0;
	}
	// Negating is_open puts higher values first, and equal ones go by type: is_open 1 with type 5
	// stands before is_open 0 with type 2.
	std::ranges::sort(list, {}, [](const TitleVo& one) { return std::pair(-one.is_open, one.type); });
}

const TitleVo* TitleList::find(int type) const {
	const auto found = std::ranges::find(list, type, &TitleVo::type);
	return found == list.end() ? nullptr : &*found;
}

void BadgeList::read(engine::MessageReader& message) {
	take(message.list([&] {
		auto badge = message.read<TitleVo>();
		// The percent comes right after its badge, so it must be read before the next badge.
		badge.percent = message.read<"i">();
		return badge;
	}));
}

void CrossTitleVo::read(engine::MessageReader& message) {
	std::string unused;
	// The seventh field is taken only to keep the last one in step.
	std::tie(title_id, who, job, name, desc, badge_id, unused, fashion_type) = message.read<"ckcsscsc">();
}

} // namespace mirevale::title
