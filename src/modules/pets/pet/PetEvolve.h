#pragma once

#include "player/PetVo.h"
#include "ui/RefusedAnswer.h"

namespace mirevale::pet {

/// Items that something takes. The bag tells how many the player has.
struct Need {
	void read(engine::MessageReader& message) { std::tie(type_id, num, std::ignore) = message.read<"iii">(); }

	int type_id = 0, num = 0;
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
