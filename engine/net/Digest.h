#pragma once

#include <string>
#include <string_view>

namespace engine {

/// Digests as lower-case hexadecimal text. To digest JSON, dump() a nlohmann::json: its keys are always sorted, so the
/// same content gives the same text in whatever order it arrived.
std::string md5(std::string_view text);
std::string sha256(std::string_view text);

/// Bytes as lower-case hexadecimal text, and back; anything that isn't hexadecimal gives no bytes.
std::string toHex(std::string_view bytes);
std::string fromHex(std::string_view text);

} // namespace engine
