#pragma once

#include "engine/net/MessageReader.h"

#include <string>

namespace mirevale::login {

/// One role of the account, as the role list tells it.
struct RoleEntry {
	int id = 0;
	std::string name;
	int job = 1, level = 1;

	void read(engine::MessageReader& message) { std::tie(id, name, job, level) = message.read<"isch">(); }
};

} // namespace mirevale::login
