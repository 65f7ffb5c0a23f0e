#pragma once

#include "pieces/Chest.h"

#include <algorithm>
#include <vector>

namespace mirevale::activity {

/// How many pets the player has summoned in the activity that ranks it, and what that brings.
struct DrawsVo {
	/// The gift for some places.
	struct Band {
		void read(engine::MessageReader& message) { std::tie(first, last, gift) = message.read<"hhi">(); }
		int first = 0, last = 0, gift = 0;
	};

	void read(engine::MessageReader& message) {
		std::tie(own, place, seconds) = message.read<"ihi">();
		chests = message.list<Chest>();
		bands = message.list<Band>();
		std::ranges::stable_sort(chests, {}, &Chest::threshold);
		std::ranges::stable_sort(bands, {}, &Band::first);
	}

	int own = 0, place = 0, seconds = 0;
	/// For so many pets.
	std::vector<Chest> chests;
	std::vector<Band> bands;
};

} // namespace mirevale::activity
