/*
 * Reads gems and stage bonuses from a server message into the badges, and picks the gem to raise
 * next. A record of an unknown badge is still read to its end, so that the next one starts in the
 * right place.
 */
#include "modules/items/badge/BadgeVo.h"

#include "config/Gemstone.h"

namespace mirevale::badge {

size_t BadgeVo::next() const {
	// Of equal gems the first wins: levels 3, 2, 2 give slot 1.
	return static_cast<size_t>(std::ranges::min_element(gems, {}, &Gem::level) - gems.begin());
}

// The row is that of the level above, so callers rule out highestGem first.
int BadgeVo::needOf(const Gem& gem, int badge) { return std::max(1, Config::GemstoneUp[gem.level + 1][badge]); }

void BadgeVo::take(int slot, int level, int exp) {
	if (slot >= 1 && slot <= gemSlots) gems[static_cast<size_t>(slot - 1)] = {std::max(0, level), std::max(0, exp)};
}

void Badges::read(engine::MessageReader& answer) {
	// Without this test operator[] would clamp number 11 to badge 10 and overwrite that one.
	auto known = [](int badge) { return badge >= 1 && badge <= badgeCount; };
	for (auto [number, slot, level, exp] : answer.list<"ccci">())
		if (known(number)) (*this)[number].take(slot, level, exp);
	for (int count = answer.read<"h">(); count > 0; --count) {
		const int number = answer.read<"c">();
		BadgeVo::Stage stage;
		auto lines = [&] {
			std::vector<std::pair<int, int>> list;
			for (auto [property, amount] : answer.list<"ci">()) list.emplace_back(property, amount);
			std::ranges::sort(list, std::greater());
			return list;
		};
		stage.current = lines();
		stage.level = answer.read<"h">();
		stage.next = lines();
		stage.next_level = answer.read<"h">();
		if (known(number)) (*this)[number].stage = std::move(stage);
	}
}

} // namespace mirevale::badge
