#pragma once

#include "core/engine.h"
#include "core/info.h"

#include <string>

namespace mirevale::login {

/// The version of the game's data as players see it: 10069 is "Ver.1.0.069".
inline std::string versionLabel() {
	int version = the<Info>().res_version;
	return fmt::format("Ver.{}.{}.{:03}", version / 10000, version / 1000 % 10, version % 1000);
}

} // namespace mirevale::login
