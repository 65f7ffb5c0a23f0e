#pragma once

#include "engine/base/fields.h"

#include <string>

namespace localserver {

/// What a player decided for battles and chat.
struct SettingsState {
	static constexpr const char* name = "settings";
	/// Whether battles sell white, green, blue and purple equipment at once, an unused one, and whether the chat is
	/// closed: as the client sends them.
	std::string flags = "0,0,0,0,0,0";

	FIELDS(flags);
};

} // namespace localserver
