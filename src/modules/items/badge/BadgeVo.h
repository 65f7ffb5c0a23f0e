#pragma once

#include "engine/net/MessageReader.h"
#include "modules/items/badge/badges.h"

#include <optional>
#include <utility>
#include <vector>

namespace mirevale::badge {

/// One badge of the trainer with its three gems.
struct BadgeVo {
	struct Gem {
		/// 0 while it isn't open yet, then up to 10.
		int level = 0;
		/// What it has towards the next level.
		int exp = 0;
	};
	/// What a badge gives besides, as numbers of properties and amounts, now and at its next stage.
	struct Stage {
		int level = 0, next_level = 0;
		std::vector<std::pair<int, int>> current, next;
	};

	int total() const { return gems[0].level + gems[1].level + gems[2].level; }
	int tier() const { return tierOf(total()); }
	/// The slot, counted from 0, whose gem is raised next: the lowest.
	size_t next() const;
	/// The experience that this gem needs in all for its next level, by the number of its badge.
	static int needOf(const Gem& gem, int badge);

	/// Takes what the server says of a gem; the slot counts from 1.
	void take(int slot, int level, int exp);

	std::array<Gem, gemSlots> gems;
	std::optional<Stage> stage;
};

/// All ten.
struct Badges {
	void read(engine::MessageReader& answer);
	/// A badge by its number, from 1.
	BadgeVo& operator[](int number) { return all[static_cast<size_t>(std::clamp(number, 1, badgeCount) - 1)]; }
	const BadgeVo& operator[](int number) const { return const_cast<Badges&>(*this)[number]; }

private:
	std::array<BadgeVo, badgeCount> all;
};

} // namespace mirevale::badge
