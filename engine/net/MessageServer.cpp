#include "engine/net/MessageServer.h"

#include "engine/net/Frames.h"

namespace engine {

struct MessageServer::Inside final : Frames {
	void opened(int id, int) override {
		if (connected) connected(id);
	}

	std::function<void(int)> connected;
};

MessageServer::MessageServer()
    : inside(std::make_unique<Inside>()) {}

MessageServer::~MessageServer() = default;

void MessageServer::onConnected(std::function<void(int)> handler) { inside->connected = std::move(handler); }
void MessageServer::onReceived(std::function<void(int, int, MessageReader&)> handler) {
	inside->message = std::move(handler);
}
void MessageServer::onDisconnected(std::function<void(int)> handler) { inside->disconnected = std::move(handler); }

bool MessageServer::start(int port) { return inside->sockets.listen(port); }
int MessageServer::port() const { return inside->sockets.port(); }
void MessageServer::stop() { inside->sockets.stop(); }
void MessageServer::update() { inside->sockets.update(); }

bool MessageServer::send(int client, const MessageWriter& message) {
	return message.good() && send(client, message.id(), message.body());
}

bool MessageServer::send(int client, int messageId, std::string_view body) {
	return inside->send(client, messageId, body);
}

void MessageServer::disconnect(int client) { inside->sockets.close(client); }

} // namespace engine
