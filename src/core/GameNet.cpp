#include "core/GameNet.h"

#include "core/CoreEvents.h"

#include <algorithm>
#include <cerrno>
#include <cmath>

namespace mirevale {

namespace {
/// Smaller ids are about the login itself.
constexpr int firstOfGame = 11000;
/// Seconds within which an answer comes that the player can't go on without.
constexpr double longestStep = 12;
/// Seconds for which a long answer may stand still on its way.
constexpr double longestStall = 7;
} // namespace

GameNet::GameNet() {
	log("GameNet initialization....");
	net.onConnected([this](bool ok, int error, int connection) {
		log("!!!OnNetAsyncConnected {} {} {}", ok, error, connection);
		// A server that refuses is down: who wants to log in needn't wait long for it.
		if (error == ECONNREFUSED && !is_reconnect) tryUntil = time;
		connected(ok, connection);
	});
	net.onReceived([this](int messageId, int connection, MessageReader& reader) {
		if (connection != game_net_id) return;
		const double spoken = said;
		OnRecvMsg(messageId, reader);
		heard(messageId, spoken);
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
	// A client that stood still itself has missed nothing.
	elapsed = std::min(elapsed, 1.);
	time += elapsed;
	net.Update();
	if (net.IsReceiving(game_net_id)) receivingUntil = time + longestStall;
	if (link == Link::Connecting && game_net_id < 0 && time >= nextTry) connect();
	if (!isReceiving() && isDeaf()) DisconnectSocket();
	giveUpUnanswered(elapsed);
}

void GameNet::AsyncConnectGameServer(const std::string& host, int port, int timeoutMs) {
	DisconnectSocket(true);
	log("Connect to server host = {}, port = {}, timeout = {}....", host, port, timeoutMs);
	game_host_name = host;
	game_host_port = port;
	game_time_out = timeoutMs;
	try_count = is_reconnect ? MAX_COUNT - 1 : 0;
	nextTry = time;
	beginAttempt();
	connect();
}

void GameNet::beginAttempt() { tryUntil = nextTry + game_time_out / 1000.; }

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
	link = is_reconnect ? Link::Renewing : Link::Up;
	++linkCount;
	try_count = 0;
	if (onConnected) onConnected(is_reconnect);
}

void GameNet::failed() {
	game_net_id = -1;
	// An attempt takes its whole time: a phone that changes from one network to another has none for a while, and what
	// it tries fails at once.
	constexpr double pause = 1.5;
	nextTry = time + pause;
	if (nextTry < tryUntil) return;
	log("Try connect ...{}", try_count);
	if (try_count++ < MAX_COUNT) return beginAttempt();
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
	const bool wasUp = link == Link::Up || link == Link::Renewing;
	link = Link::None;
	if (!wasUp) return;
	unanswered.clear();
	for (const auto& order : std::exchange(orders, {})) end(order, nullptr);
	if (!manual && network_alert && onLost) onLost();
}

void GameNet::Reconnect() {
	if (IsConnecting()) return;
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
	std::erase_if(msg_operate_table, [&](const auto& entry) {
		if (entry.second.owner != owner) return false;
		std::erase_if(orders, [&](const Order& order) { return order.answerId == entry.first; });
		return true;
	});
}

void GameNet::endLogin() {
	msg_operate_table.clear();
	orders.clear();
	unseen.clear();
	overdue.clear();
	needed.clear();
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
	if (const auto first = std::ranges::find(orders, messageId, &Order::answerId); first != orders.end())
		return end(take(first), &reader);
	if (const auto late = overdue.extract(messageId)) return late.mapped()(&reader);
	const auto confirmed = std::ranges::find(orders, messageId, [](const Order& order) { return order.message.id(); });
	if (confirmed != orders.end()) confirmed->isConfirmed = true;
	auto found = msg_operate_table.find(messageId);
	if (found == msg_operate_table.end()) return;
	auto handler = found->second.function;
	handler();
}

bool GameNet::SendToGame(const MessageWriter& message) { return send(message, message.id()); }

bool GameNet::send(const MessageWriter& message, int answerId) {
	const bool mayGo = link == Link::Up || (link == Link::Renewing && message.id() < firstOfGame);
	// A link may be broken before anybody tells.
	if (!mayGo || !net.Send(game_net_id, message)) {
		log("Disconnect stop send fmt..");
		return false;
	}
	said = std::max(time, std::nextafter(said, time + 1));
	auto& sent = unanswered[answerId];
	std::erase_if(sent, [this](double moment) { return moment < answeredUntil; });
	sent.push_back(said);
	log("send MSG to Game: {}  {}", message.id(), message.text());
	return true;
}

void GameNet::resumed() {
	link = Link::Up;
	fire(ASK_ANEW);
}

// ---- What is answered ----

bool GameNet::say(Order order) {
	const bool isFirst = std::ranges::find(orders, order.answerId, &Order::answerId) == orders.end();
	if (isFirst ? !send(order.message, order.answerId) : !order.message.good()) return false;
	if (isFirst) order.sent = said;
	orders.push_back(std::move(order));
	return true;
}

void GameNet::heard(int messageId, double spoken) {
	const auto found = unanswered.find(messageId);
	if (found == unanswered.end()) return;
	auto& sent = found->second;
	// Answers keep their order: what was said before something that was answered gets none any more.
	while (sent.size() > 1 && sent.front() < answeredUntil) sent.pop_front();
	if (sent.empty() || sent.front() > spoken) return;
	double until = sent.front();
	sent.pop_front();
	// What has a handler may also be told unasked, as during a stall: it counts once something else confirms it.
	if (messageId != serverTime && msg_operate_table.contains(messageId))
		until = std::min(std::exchange(maybeUntil, std::max(maybeUntil, until)), until);
	answeredUntil = std::max(answeredUntil, until);
}

bool GameNet::isDeaf() const {
	// Until the role is in the game nothing else is said whose answer would tell that the server still hears us.
	const bool logsIn = link == Link::Renewing || !inGame || !inGame();
	return std::ranges::any_of(unanswered, [&](const auto& waiting) {
		const auto& [id, sent] = waiting;
		return !sent.empty() && time - sent.front() > longestStep &&
		       ((logsIn && id < firstOfGame) || needed.contains(id));
	});
}

bool GameNet::awaits(int messageId) const {
	return std::ranges::any_of(orders, [=](const Order& order) { return order.message.id() == messageId; });
}

bool GameNet::isOpen(const MessageWriter& order) const {
	const auto isIt = [&](const Order& other) { return other.message == order; };
	return std::ranges::any_of(orders, isIt) ||
	       std::ranges::any_of(unseen, [&](const Order& other) { return isIt(other) && isAsking(other.shownBy); });
}

bool GameNet::isAsking(int id) const {
	return std::ranges::any_of(
	    orders, [=](const Order& order) { return order.isQuestion && (id == 0 || order.message.id() == id); });
}

GameNet::Order GameNet::take(std::vector<Order>::iterator first) {
	Order taken = std::move(*first);
	orders.erase(first);
	const auto next = std::ranges::find(orders, taken.answerId, &Order::answerId);
	if (next != orders.end() && send(next->message, next->answerId)) next->sent = said;
	return taken;
}

void GameNet::giveUpUnanswered(double elapsed) {
	std::vector<Order> givenUp;
	for (size_t i = 0; i < orders.size();) {
		auto& order = orders[i];
		// Nobody pays for what is asked twice. What other servers do takes its time.
		const double patience = order.isQuestion ? 1 : order.isConfirmed ? 5 : 3;
		if (order.sent < answeredUntil && (order.overtaken += elapsed) > patience)
			givenUp.push_back(take(orders.begin() + static_cast<std::ptrdiff_t>(i)));
		else
			++i;
	}
	for (const auto& order : givenUp) end(order, nullptr);
}

void GameNet::end(const Order& order, MessageReader* answer) {
	// Servers that answer under another id say nothing to what they refuse.
	const bool isRefused = !answer && IsGameConnected() && order.answerId != order.message.id();
	if (isRefused) overdue[order.answerId] = order.answered;
	if (!order.isQuestion && !isRefused && (!answer || order.shownBy))
		unseen.push_back(order);
	else if (IsGameConnected())
		std::erase_if(unseen, [this](const Order& each) { return !isAsking(each.shownBy); });
	order.answered(answer);
}

} // namespace mirevale
