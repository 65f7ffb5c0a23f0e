#pragma once

namespace mirevale {

/// Gives layouts the widgets of the game as elements. To be called before the first layout is loaded.
void addLayoutWidgets();

} // namespace mirevale
