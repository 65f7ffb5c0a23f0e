/*
 * Takes the coins from the role's record, widened to 64 bits.
 */
#include "modules/role/ownCoins.h"

#include "modules/role/RoleController.h"

namespace mirevale::role {

int64_t ownCoins() { return mainRole() ? int64_t{mainRole()->coins} : 0; }

} // namespace mirevale::role
