#pragma once

namespace mirevale {

/// Takes the data folder for this client. When another one uses it, tells the player, ends soon and answers false: the
/// two would damage each other's settings, updates and players.
bool claimData();

/// Starts the client in the running program: search paths, the launcher, then the start screen. A caller may set the
/// Edition, the Services and the Info of this run before.
void startClient();

} // namespace mirevale
