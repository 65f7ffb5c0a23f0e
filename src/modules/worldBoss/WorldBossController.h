#pragma once

#include "base/BaseController.h"

namespace mirevale::worldBoss {

/// Leads the world boss.
class WorldBossController : public Controller<WorldBossController> {};

} // namespace mirevale::worldBoss
