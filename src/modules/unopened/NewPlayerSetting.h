#pragma once

#include <functional>

namespace mirevale::NewPlayerSetting {

/// Tells a new player how something works, by the number of the tip; only the first tip is in use. The function is
/// called when the text has appeared.
void firstOpenHandler(int id, std::function<void()> done = nullptr);

} // namespace mirevale::NewPlayerSetting
