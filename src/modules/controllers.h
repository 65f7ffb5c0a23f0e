#pragma once

namespace mirevale {

/// Makes the controllers of all features that listen to the server from the moment that a role enters the game.
void createControllers();

} // namespace mirevale
