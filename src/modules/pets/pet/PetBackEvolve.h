#pragma once

#include "player/PetVo.h"
#include "ui/RefusedAnswer.h"

namespace mirevale::pet {

/// What comes back when a pet's last step is undone.
struct BackEvolveReview {
	void read(engine::MessageReader& message) {
		if (const int result = message.read<"c">(); result != 1) throw RefusedAnswer{result};
		std::tie(pet_type_id, star, coins) = message.read<"ici">();
		goods_arr = message.list<"ii">();
		golds = message.read<"i">();
		info = message.read<PetVo>();
	}

	/// The type and the stars of the pet that had been used up.
	int pet_type_id = 0, star = 0;
	int coins = 0;
	/// Types of items and how many.
	std::vector<std::tuple<int, int>> goods_arr;
	/// The diamonds for which all of it comes back, and not only a part.
	int golds = 0;
	/// The pet as it will be.
	PetVo info;
};

} // namespace mirevale::pet
