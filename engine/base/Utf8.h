#pragma once

#include <string_view>

namespace engine {

/// Whether the bytes are a well-formed text: no broken, overlong or forbidden sequences.
bool isUtf8(std::string_view text);

} // namespace engine
