#pragma once

#include "modules/role/RoleVo.h"

#include <string>

namespace mirevale::role::RoleUtils {

/// The key of a player, and of whatever a player owns, in the tables that are kept by it. Keys are stored on the
/// device, so the rule is fixed: the id, "_", and the server and the platform with nothing between them.
inline std::string uniqueId(int id, int server_id, int plat_id) {
	return std::to_string(id) + "_" + std::to_string(server_id) + std::to_string(plat_id);
}

/// "Lv.35".
inline std::string formatLevelString(int level) { return "Lv." + std::to_string(level); }
/// The level that a player shows: that within the present rebirth.
inline std::string formatRoleLevel(const RoleVo& role) { return formatLevelString(role.turn_lv); }

} // namespace mirevale::role::RoleUtils
