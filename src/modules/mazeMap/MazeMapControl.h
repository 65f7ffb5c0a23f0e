#pragma once

#include "base/BaseController.h"

namespace mirevale::mazeMap {

/// Leads the fog maze.
class MazeMapControl : public Controller<MazeMapControl> {};

} // namespace mirevale::mazeMap
