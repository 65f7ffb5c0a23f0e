#pragma once

#include "player/BagUtils.h"
#include "player/PetVo.h"
#include "ui/RefusedAnswer.h"

namespace mirevale::pet {

/// Something that a change of a pet takes.
struct Need {
	void read(engine::MessageReader& message) { std::tie(type_id, num, own) = message.read<"iii">(); }

	/// How many the player has. Not all of it need lie in the bag.
	int64_t owned() const { return std::max<int64_t>(own, BagUtils::getBagGoodsNumByTypeId(type_id)); }

	int type_id = 0, num = 0, own = 0;
};

/// What a pet becomes when it evolves with another one, and what that takes.
struct EvolveReview {
	void read(engine::MessageReader& message) {
		const auto [result, first, second] = message.read<"cii">();
		if (result != 1) throw RefusedAnswer{result};
		pet = message.read<PetVo>();
		coins = message.read<"i">();
		needs = message.list<Need>();
	}

	PetVo pet;
	int coins = 0;
	std::vector<Need> needs;
};

} // namespace mirevale::pet
