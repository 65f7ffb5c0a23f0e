#pragma once

#include <cstddef>
#include <functional>
#include <string>
#include <string_view>

namespace engine {

/// Whether the bytes are a well-formed text: no broken, overlong or forbidden sequences.
bool isUtf8(std::string_view text);

/// The character that begins at a byte, which moves on behind it; U+FFFD for each broken byte.
char32_t nextCharacter(std::string_view text, size_t& at);
/// The byte at which the character before this one begins, or 0.
size_t characterBefore(std::string_view text, size_t at);
/// The text with dots for as many characters of its middle as it takes until it fits.
std::string withDots(const std::string& text, const std::function<bool(const std::string&)>& fits);
size_t characterCount(std::string_view text);
/// The text without the blanks and line breaks around it.
std::string_view trimmed(std::string_view text);

} // namespace engine
