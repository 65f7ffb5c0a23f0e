#pragma once

#include "engine/net/MessageReader.h"
#include "engine/net/MessageWriter.h"

#include <functional>
#include <memory>

namespace engine {

/// Takes connections of game clients on this machine and exchanges messages with them. Everything is delivered from
/// inside update(), and a handler may send, disconnect and stop.
class MessageServer {
public:
	MessageServer();
	~MessageServer();
	MessageServer(const MessageServer&) = delete;
	MessageServer& operator=(const MessageServer&) = delete;

	/// Clients have ids of their own, never used twice.
	void onConnected(std::function<void(int client)> handler);
	/// A message has come in. A MessageError ends the handler and is logged.
	void onReceived(std::function<void(int messageId, int client, MessageReader& reader)> handler);
	void onDisconnected(std::function<void(int client)> handler);

	/// Listens on a port, or on any free one for 0; false when the port is taken.
	bool start(int port = 0);
	/// The port that it listens on, 0 when it doesn't.
	int port() const;
	/// Stops listening and closes all connections, without a word to the handlers.
	void stop();
	/// Delivers what has happened since the last time; a flood of one client is spread over several calls.
	void update();

	/// Sends a finished message; false when it is bad or the client is gone. A client that doesn't read is
	/// disconnected.
	bool send(int client, const MessageWriter& message);
	/// Sends a message with any bytes as its body.
	bool send(int client, int messageId, std::string_view body);
	/// Closes a connection once everything sent before is on its way; onDisconnected follows.
	void disconnect(int client);

private:
	struct Inside;
	std::unique_ptr<Inside> inside;
};

} // namespace engine
