#pragma once

namespace mirevale {

/// Gives layouts the widgets of features as elements. To be called behind addLayoutWidgets().
void addFeatureWidgets();

} // namespace mirevale
