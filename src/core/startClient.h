#pragma once

namespace mirevale {

/// Starts the client in the running program: search paths, the launcher, then the start screen. A caller may set the
/// Edition, the Services and the Info of this run before.
void startClient();

} // namespace mirevale
