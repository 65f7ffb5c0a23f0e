#include "core/GameNet.h"

#include "core/display.h"

namespace mirevale {

GameNet::GameNet() {
	log("GameNet initialization....");
	net.onConnected([this](bool ok, int second, int connection) {
		log("!!!OnNetAsyncConnected {} {} {}", ok, second, connection);
		connected(ok, connection);
	});
	net.onReceived([this](int messageId, int connection, MessageReader& reader) {
		if (connection == game_net_id) OnRecvMsg(messageId, reader);
	});
	net.onDisconnected([this](int connection) {
		log("!!!OnNetDisconnect {}", connection);
		if (connection == game_net_id) ended(false);
	});
	net.Start();
	the<Runner>().AddRunObj(*this, 1);
}

GameNet::~GameNet() = default;

void GameNet::Update(double, double elapsed) {
	time += elapsed;
	net.Update();
	answers.update(time);
}

void GameNet::AsyncConnectGameServer(const std::string& host, int port, int timeoutMs) {
	DisconnectSocket(true);
	log("Connect to server host = {}, port = {}, timeout = {}....", host, port, timeoutMs);
	game_host_name = host;
	game_host_port = port;
	game_time_out = timeoutMs;
	try_count = is_reconnect ? MAX_COUNT - 1 : 0;
	connect();
}

void GameNet::connect() {
	link = Link::Connecting;
	game_net_id = net.ConnectAsyn(game_host_name, game_host_port, game_time_out);
	if (game_net_id < 0) failed();
}

void GameNet::connected(bool ok, int connection) {
	if (connection != game_net_id || link != Link::Connecting) {
		// A late success of an attempt that was given up must not stay open.
		if (ok) net.Disconnect(connection);
		return;
	}
	if (!ok) return failed();
	link = Link::Up;
	++linkCount;
	try_count = 0;
	if (onConnected) onConnected(is_reconnect);
}

void GameNet::failed() {
	game_net_id = -1;
	log("Try connect ...{}", try_count);
	if (try_count++ < MAX_COUNT) {
		// A phone that changes from one network to another has none for a moment, and all attempts would fail at once.
		constexpr double pause = 1.5;
		the<Display>().AIR_GROUP->after(pause, [this] {
			if (link == Link::Connecting && game_net_id < 0) connect();
		});
		return;
	}
	link = Link::None;
	try_count = 0;
	if (network_alert && onUnreachable) onUnreachable();
}

void GameNet::DisconnectSocket(bool manual) {
	if (link == Link::None) return;
	log("Socket disconnect !!");
	if (game_net_id >= 0) net.Disconnect(game_net_id);
	ended(manual);
}

void GameNet::ended(bool manual) {
	game_net_id = -1;
	if (std::exchange(link, Link::None) != Link::Up) return;
	answers.linkLost();
	if (!manual && network_alert && onLost) onLost();
}

void GameNet::Reconnect() {
	if (link == Link::Connecting) return;
	// Before a role is in the game there is nothing to take up again: the player logs in afresh.
	is_reconnect = inGame && inGame();
	AsyncConnectGameServer(game_host_name, game_host_port, game_time_out);
}

void GameNet::RegisterMsgOperate(int messageId, const void* owner, std::function<void()> handler) {
	auto& place = msg_operate_table[messageId];
	if (place.owner && place.owner != owner)
		log("Message {} had a handler already; the new one takes its place.", messageId);
	place = {owner, std::move(handler)};
}

void GameNet::forgetHandlers(const void* owner) {
	std::erase_if(msg_operate_table, [owner](const auto& entry) { return entry.second.owner == owner; });
}

void GameNet::endLogin() {
	msg_operate_table.clear();
	answers.clear();
	// The question behind it is gone with the login.
	network_alert = true;
}

MessageReader& GameNet::message() {
	if (!reading) throw MessageError("No message is being handled.");
	return *reading;
}

void GameNet::OnRecvMsg(int messageId, MessageReader& reader) {
	struct Handling {
		GameNet& net;
		MessageReader* before;
		Handling(GameNet& handler, MessageReader& message)
		    : net(handler)
		    , before(std::exchange(net.reading, &message)) {}
		~Handling() { net.reading = before; }
	} handling(*this, reader);
	if (answers.handle(messageId, reader, time)) return;
	auto found = msg_operate_table.find(messageId);
	if (found == msg_operate_table.end()) return;
	auto handler = found->second.function;
	handler();
}

bool GameNet::SendToGame(const MessageWriter& message) {
	// A link may be broken before anybody tells.
	if (link != Link::Up || !net.Send(game_net_id, message)) {
		log("Disconnect stop send fmt..");
		return false;
	}
	log("send MSG to Game: {}  {}", message.id(), message.text());
	return true;
}

bool GameNet::order(const MessageWriter& message, Answers::Handler answered) {
	return IsGameConnected() && answers.order(message, std::move(answered), time);
}

void GameNet::resumed() {
	++linkCount;
	answers.linkLost();
}

} // namespace mirevale
