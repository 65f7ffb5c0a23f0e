#pragma once

#include "engine/net/MessageReader.h"
#include "ui/RefusedAnswer.h"

namespace mirevale::pet {

/// What a composition would make and take.
struct ComposeReview {
	void read(engine::MessageReader& message) {
		if (const int result = message.read<"c">(); result != 1) throw RefusedAnswer{result};
		std::tie(std::ignore, std::ignore, std::ignore, star, std::ignore, std::ignore, std::ignore, coins) =
		    message.read<"iiccchii">();
	}

	/// The stars of the new pet.
	int star = 0;
	int coins = 0;
};

} // namespace mirevale::pet
