#include "engine/net/NetManager.h"

#include "engine/net/Frames.h"

namespace engine {

struct NetManager::Inside final : Sockets::Owner {
	void opened(int id, int error) override {
		if (connected) connected(error == 0, error, id);
	}
	size_t length(std::string_view bytes) override { return frames::length(bytes); }
	void received(int id, std::string_view frame) override { frames::deliver(frame, id, message); }
	void closed(int id) override {
		if (disconnected) disconnected(id);
	}

	std::function<void(bool, int, int)> connected;
	frames::Handler message;
	std::function<void(int)> disconnected;
	bool running = false;
	Sockets sockets{*this};
};

NetManager::NetManager()
    : inside(std::make_unique<Inside>()) {}

NetManager::~NetManager() = default;

void NetManager::onConnected(std::function<void(bool, int, int)> handler) { inside->connected = std::move(handler); }
void NetManager::onReceived(std::function<void(int, int, MessageReader&)> handler) {
	inside->message = std::move(handler);
}
void NetManager::onDisconnected(std::function<void(int)> handler) { inside->disconnected = std::move(handler); }

void NetManager::Start() { inside->running = true; }

void NetManager::Stop() {
	inside->running = false;
	inside->sockets.stop();
}

void NetManager::Update() { inside->sockets.update(); }

int NetManager::ConnectAsyn(const std::string& host, int port, int timeoutMs) {
	return inside->running ? inside->sockets.connect(host, port, timeoutMs) : -1;
}

void NetManager::Disconnect(int connection) { inside->sockets.close(connection); }

bool NetManager::Send(int connection, const MessageWriter& message) {
	return message.good() && frames::send(inside->sockets, connection, message.id(), message.body());
}

} // namespace engine
