#pragma once

#include "engine/net/MessageReader.h"
#include "engine/net/MessageWriter.h"

#include <functional>
#include <memory>
#include <string>

namespace engine {

/// The client's connections to game servers. Everything is delivered from inside Update, nothing outside it, and a
/// handler may connect, send, disconnect and stop.
class NetManager {
public:
	NetManager();
	~NetManager();
	NetManager(const NetManager&) = delete;
	NetManager& operator=(const NetManager&) = delete;

	/// The outcome of a connect: whether it succeeded, the system's error number (0 for none) and the connection.
	/// Every connect that started has exactly one outcome, also one that Disconnect called off.
	void onConnected(std::function<void(bool ok, int second, int connection)> handler);
	/// A message has come in. A MessageError ends the handler and is logged.
	void onReceived(std::function<void(int messageId, int connection, MessageReader& reader)> handler);
	/// A connection that had succeeded is closed, by either side.
	void onDisconnected(std::function<void(int connection)> handler);

	void Start();
	/// Closes all connections at once, without a word to the handlers.
	void Stop();
	/// Delivers what has happened since the last time, in its order. What would take too long comes with the next call.
	void Update();

	/// Starts to connect and returns the connection's id, or -1 when the attempt can't start.
	int ConnectAsyn(const std::string& host, int port, int timeoutMs);
	/// Closes a connection; nothing more is received from it, and onDisconnected follows with the next Update.
	void Disconnect(int connection);
	/// Whether the last Update has brought more of a message that isn't whole yet.
	bool IsReceiving(int connection) const;
	/// Sends a finished message; false when it is bad or there is no such connection.
	bool Send(int connection, const MessageWriter& message);

private:
	struct Inside;
	std::unique_ptr<Inside> inside;
};

} // namespace engine
