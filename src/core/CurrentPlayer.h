#pragma once

#include "engine/base/Singletons.h"

#include <string>

namespace mirevale {

/// What everybody may know of the role that is in the game. The role's feature says it.
struct CurrentPlayer : engine::Transient {
	/// The key of what is kept for it; "0" before its record has come.
	std::string uid = "0";
};

} // namespace mirevale
