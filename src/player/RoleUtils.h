#pragma once

#include "player/RoleVo.h"

#include <algorithm>
#include <fmt/format.h>
#include <string>

namespace mirevale::RoleUtils {

/// The name under which a player's things are stored on the device, where the rule is fixed: the id, "_", and the
/// server and the platform with nothing between them. Elsewhere the key itself tells players apart.
inline std::string uniqueId(const Key& player) {
	return fmt::format("{}_{}{}", player.id, player.server, player.platform);
}

/// The portrait of a trainer, by its job.
inline std::string headOf(int job) { return fmt::format("icon/head/role/role{}.png", std::clamp(job, 1, 3)); }

/// "Lv.35".
inline std::string formatLevelString(int level) { return "Lv." + std::to_string(level); }
/// The level that a player shows: that within the present rebirth.
inline std::string formatRoleLevel(const RoleVo& role) { return formatLevelString(role.turn_lv); }
/// "35级", or after a rebirth "2转35级".
inline std::string formatTurnLevel(const RoleVo& role) {
	return role.turn > 0 ? fmt::format("{}转{}级", role.turn, role.turn_lv) : fmt::format("{}级", role.level);
}

} // namespace mirevale::RoleUtils
