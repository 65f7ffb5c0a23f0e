#pragma once

#include "engine/net/MessageReader.h"
#include "engine/net/Sockets.h"

#include <functional>

namespace engine {

/// Messages as they travel: PROTOCOL.md describes them. Client and server share these functions.
namespace frames {

using Handler = std::function<void(int messageId, int connection, MessageReader& reader)>;

/// The length of the frame that the bytes begin with; 0 while they are too few to tell it.
size_t length(std::string_view bytes);
/// Hands the message in a whole frame to the handler, which a MessageError ends.
void deliver(std::string_view frame, int connection, const Handler& handler);
/// Sends one message; false when it is too long or there is no such connection.
bool send(Sockets& sockets, int connection, int messageId, std::string_view body);

} // namespace frames

} // namespace engine
