#pragma once

namespace mirevale {

/// Has the player decide when the game server can't be reached, and when the link to it was lost.
void showLinkAlerts();
/// Connects to the same server again. Whoever has to wait for it sees that the link is on its way.
void reconnect();

} // namespace mirevale
