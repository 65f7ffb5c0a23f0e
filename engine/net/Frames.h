#pragma once

#include "engine/net/MessageReader.h"
#include "engine/net/Sockets.h"

#include <functional>

namespace engine {

/// Connections that carry messages as PROTOCOL.md describes them. Client and server derive from it.
class Frames : public Sockets::Owner {
public:
	/// Sends one message; false when it is too long or there is no such connection.
	bool send(int connection, int messageId, std::string_view body);

	/// Takes each message; a MessageError ends it and is logged.
	std::function<void(int messageId, int connection, MessageReader& reader)> message;
	std::function<void(int connection)> disconnected;
	Sockets sockets{*this};

protected:
	~Frames() = default;

private:
	size_t length(std::string_view bytes) override;
	void received(int id, std::string_view frame) override;
	void closed(int id) override;
};

} // namespace engine
