#pragma once

#include "modules/role/RoleVo.h"

#include <fmt/format.h>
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
/// "35级", or after a rebirth "2转35级".
inline std::string formatTurnLevel(const RoleVo& role) {
	return role.turn > 0 ? fmt::format("{}转{}级", role.turn, role.turn_lv) : fmt::format("{}级", role.level);
}

} // namespace mirevale::role::RoleUtils
