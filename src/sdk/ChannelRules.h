#pragma once

#include "core/ClientCfg.h"

#include <string_view>
#include <vector>

namespace mirevale::sdk {

/// What is particular about one channel's platform.
struct ChannelRules {
	using Field = std::string ClientCfg::*;

	std::string_view name;
	/// The login message, and the texts in it before the channel id.
	int message;
	std::vector<Field> sent;
	/// The channel id, when it isn't the edition's.
	int channel = 0;
	/// Where the values go that the platform's login tells after its result.
	std::vector<Field> told;

	/// How the player logs out: by asking the platform to log out or to switch, with the client logged out at once or
	/// when the platform reports it; Anew also shows the platform's login again.
	enum class LogOut { Switch, Logout, LogoutOrSwitch, AtOnce, Anew } logOut = LogOut::Switch;
	/// What the platform's report of a logout clears; nothing when such reports aren't taken.
	Field cleared = &ClientCfg::account_id;
	bool connects = true, loginAfterLogout = true;
	/// What is told of a finished payment: always that it succeeded, nothing, only a success, or how it ended.
	enum class Paid { Always, Never, Success, Both } paid = Paid::Always;

	/// The fields of an order, with words in braces for what changes; a # before it makes the value a number.
	std::vector<std::pair<const char*, const char*>> order;
};

const std::vector<ChannelRules>& channelRules();

} // namespace mirevale::sdk
