#pragma once

namespace mirevale {

/// Has the player decide when the game server can't be reached, and when the link to it was lost.
void showLinkAlerts();

} // namespace mirevale
