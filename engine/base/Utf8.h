#pragma once

#include <cstddef>
#include <string_view>

namespace engine {

/// Whether the bytes are a well-formed text: no broken, overlong or forbidden sequences.
bool isUtf8(std::string_view text);

/// The character that begins at a byte, which moves on behind it; U+FFFD for each broken byte.
char32_t nextCharacter(std::string_view text, size_t& at);

} // namespace engine
