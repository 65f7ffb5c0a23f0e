#include "engine/net/NetManager.h"

#include "engine/net/Frames.h"

namespace engine {

struct NetManager::Inside final : Frames {
	void opened(int id, int error) override {
		if (connected) connected(error == 0, error, id);
	}

	std::function<void(bool, int, int)> connected;
	bool running = false;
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

bool NetManager::IsReceiving(int connection) const { return inside->sockets.isReceiving(connection); }

bool NetManager::Send(int connection, const MessageWriter& message) {
	return message.good() && inside->send(connection, message.id(), message.body());
}

} // namespace engine
