#pragma once

#include "base/BaseController.h"
#include "language/Texts.h"

namespace mirevale::fivestar {

/// Whether the store's offer still stands; the server knows.
struct RatingOffer {
	void read(engine::MessageReader& message) { stands = message.read<"c">() == 0; }
	bool stands = false;
};

/// In the store's edition, offers a reward for rating the game there.
class FiveStarController : public Controller<FiveStarController> {
public:
	FiveStarController();

	Known<RatingOffer> offer{64600, other_lang};
};

} // namespace mirevale::fivestar
