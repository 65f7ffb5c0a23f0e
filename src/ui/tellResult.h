#pragma once

#include "ui/tell.h"

namespace mirevale {

/// Tells what a result code means: 1 is a success, all others are refusals.
inline void tellResult(int code, std::string_view text) { code == 1 ? tell(text) : refuse(text); }

} // namespace mirevale
