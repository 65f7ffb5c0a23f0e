#include "engine/net/MessageServer.h"

#include "engine/net/Frames.h"

namespace engine {

struct MessageServer::Inside final : Sockets::Owner {
	void opened(int id, int) override {
		if (connected) connected(id);
	}
	size_t length(std::string_view bytes) override { return frames::length(bytes); }
	void received(int id, std::string_view frame) override { frames::deliver(frame, id, message); }
	void closed(int id) override {
		if (disconnected) disconnected(id);
	}

	std::function<void(int)> connected, disconnected;
	frames::Handler message;
	Sockets sockets{*this};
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
	return frames::send(inside->sockets, client, messageId, body);
}

void MessageServer::disconnect(int client) { inside->sockets.close(client); }

} // namespace engine
