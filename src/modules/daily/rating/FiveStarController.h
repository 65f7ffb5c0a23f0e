#pragma once

#include "player/other_lang.h"
#include "ui/BaseController.h"

namespace mirevale::rating {

/// Whether the store's offer still stands; the server knows.
struct RatingOffer {
	void read(engine::MessageReader& message) { stands = message.read<"c">() == 0; }
	bool stands = false;
};

/// In the store's edition, offers a reward for rating the game there.
class FiveStarController : public BaseController {
public:
	FiveStarController();

	Known<RatingOffer> offer{64600, other_lang};
};

} // namespace mirevale::rating
