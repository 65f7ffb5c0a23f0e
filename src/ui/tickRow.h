#pragma once

#include "core/engine.h"
#include "engine/ui/CheckBox.h"

#include <functional>

namespace mirevale {

/// Has the whole row of "commonUI/tickRow.xml" tick and untick its box, which is returned.
Ref<CheckBox> wireTickRow(const Ref<Node>& row, std::function<void(bool ticked)> onChange = nullptr);

} // namespace mirevale
