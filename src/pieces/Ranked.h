#pragma once

#include "core/engine.h"
#include "engine/net/Key.h"
#include "player/BaseGoods.h"

#include <functional>
#include <string>
#include <vector>

namespace mirevale {

/// Somebody on a ranking, as all rankings show them. What one doesn't tell stays as it is here, and the row does
/// without it.
struct Ranked {
	/// Whose card a tap opens; nobody's without an id.
	Key who{};
	/// From 1 up; 0 shows none.
	int place = 0;
	int job = 0, costume = 0;
	/// Off on rankings that tell nobody's looks: the texts then stand in the head's place.
	bool head = true;
	/// Rebirths, and the level within the present one.
	int turn = 0, level = 0;
	/// As they are: names are never markup. The name may have the server's behind it.
	std::string name, guild;
	/// The value that counts here, in markup; two lines when there is no level.
	std::string line;
	/// The type of a pet that stands there in place of a trainer.
	int pet = 0;
	/// What this place brings.
	std::vector<BaseGoods> goods{};
	/// On rankings of several servers, where names have the server's before them.
	bool far = false;
	/// What a tap does in place of showing the player.
	std::function<void()> tap{};
};

} // namespace mirevale
