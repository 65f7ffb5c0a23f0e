#pragma once

#include "engine/base/fields.h"

namespace localserver {

/// What a trainer and its partner have gathered between them; the ring grows with it.
struct LoveState {
	static constexpr const char* name = "love";
	int points = 0;
	/// What flowers have brought it, sent or received, since their latest ranking.
	int flowers = 0;

	FIELDS(points, flowers);
};

} // namespace localserver
