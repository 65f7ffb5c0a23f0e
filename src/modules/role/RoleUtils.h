#pragma once

#include <string>

namespace mirevale::role::RoleUtils {

/// The key of a player, and of whatever a player owns, in the tables that are kept by it. Keys are stored on the
/// device, so the rule is fixed: the id, "_", and the server and the platform with nothing between them.
inline std::string uniqueId(int id, int server_id, int plat_id) {
	return std::to_string(id) + "_" + std::to_string(server_id) + std::to_string(plat_id);
}

} // namespace mirevale::role::RoleUtils
