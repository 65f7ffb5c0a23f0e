#include "engine/net/Sockets.h"

#include "engine/base/Log.h"
#include "engine/base/Loop.h"
#include "engine/base/Singletons.h"

#include <array>
#include <asio.hpp>
#include <chrono>
#include <future>
#include <optional>
#include <thread>
#include <vector>

namespace engine {

using asio::ip::tcp;
using Time = std::chrono::steady_clock;
using Endpoints = std::vector<tcp::endpoint>;

namespace {
// How long a closed connection may take to accept what was sent before.
constexpr auto farewellTime = std::chrono::seconds(3);
// How long what one connection has sent may take in one update. It is less than a tick, so that a flood leaves time for
// the rest of the program.
constexpr auto longestTurn = std::chrono::milliseconds(5);
// How much may wait for the other side to read it.
constexpr size_t mostWaiting = 16 * 1024 * 1024;

// Looks a host up on a thread of its own, since the system's call can take long and can't be ended.
std::future<Endpoints> lookUp(const std::string& host, int port) {
	std::promise<Endpoints> promise;
	auto result = promise.get_future();
	std::thread([host, port, found = std::move(promise)]() mutable {
		asio::io_context context;
		asio::error_code error;
		Endpoints endpoints;
		for (const auto& entry : tcp::resolver(context).resolve(host, std::to_string(port), error))
			endpoints.push_back(entry.endpoint());
		found.set_value(std::move(endpoints));
	}).detach();
	return result;
}
} // namespace

struct Sockets::Link {
	/// Closing: the owner isn't told yet. Leaving: it was told, and the last bytes are on their way.
	enum class State { Connecting, Open, Closing, Leaving, Gone };

	Link(int newId, tcp::socket newSocket)
	    : id(newId)
	    , socket(std::move(newSocket)) {}

	void becomeOpen() {
		asio::error_code ignored;
		socket.non_blocking(true, ignored);
		socket.set_option(tcp::no_delay(true), ignored);
		state = State::Open;
	}
	/// Sends what the system takes now; false when the other side is gone.
	bool flush() {
		asio::error_code error;
		while (!out.empty()) {
			size_t sent = socket.write_some(asio::buffer(out), error);
			if (error) break;
			out.erase(0, sent);
			deadline = Time::now() + farewellTime;
		}
		return !error || error == asio::error::would_block;
	}

	const int id;
	tcp::socket socket;
	State state = State::Connecting;
	std::future<Endpoints> lookup;
	std::optional<asio::error_code> outcome;
	/// Kept until the outcome is known.
	Ref<void> awaited;
	Time::time_point deadline;
	std::string in, out;
	/// How much of the bytes that came in is done with.
	size_t taken = 0;
	/// Whether the last update has brought any.
	bool hasNew = false;
};

struct Sockets::Inside {
	using State = Link::State;

	explicit Inside(Owner& newOwner)
	    : owner(newOwner) {}

	Link* find(int id) {
		for (auto& link : links)
			if (link->id == id) return link.get();
		return nullptr;
	}

	/// Takes whoever connects from now on, in the updates.
	void accept() {
		accepting = true;
		acceptor->async_accept([this](asio::error_code error, tcp::socket socket) {
			// The end of this acceptor, after which there may be another one; somebody may have come just before it.
			if (error == asio::error::operation_aborted || !acceptor) return;
			accepting = false;
			// As when there are too many connections: it goes on with the next update.
			if (error) return;
			accept();
			auto link = std::make_shared<Link>(nextId++, std::move(socket));
			link->becomeOpen();
			links.push_back(link);
			owner.opened(link->id, 0);
		});
	}

	void start(const std::shared_ptr<Link>& link, const Endpoints& endpoints) {
		if (endpoints.empty()) {
			link->outcome = asio::error::host_not_found;
			return;
		}
		asio::async_connect(link->socket, endpoints, [link](asio::error_code error, const tcp::endpoint&) {
			if (!link->outcome) link->outcome = error;
		});
	}

	void goOnConnecting(const std::shared_ptr<Link>& link) {
		if (link->lookup.valid() && link->lookup.wait_for(std::chrono::seconds(0)) == std::future_status::ready)
			start(link, link->lookup.get());
		if (!link->outcome && Time::now() >= link->deadline) link->outcome = asio::error::timed_out;
		if (!link->outcome) return;
		link->awaited.reset();
		if (*link->outcome) {
			asio::error_code ignored;
			link->socket.close(ignored);
			link->state = State::Gone;
		} else {
			link->becomeOpen();
		}
		owner.opened(link->id, link->outcome->value());
	}

	void deliver(Link& link, Time::time_point end) {
		bool over = false;
		while (link.state == State::Open && !over) {
			auto rest = std::string_view(link.in).substr(link.taken);
			size_t length = rest.empty() ? 0 : owner.length(rest);
			if (length == Owner::rubbish) {
				log("Connection {} is closed: it sent what can't be understood", link.id);
				link.state = State::Closing;
			}
			if (length == 0 || length > rest.size()) break;
			link.taken += length;
			owner.received(link.id, rest.substr(0, length));
			over = Time::now() >= end;
		}
		link.in.erase(0, link.taken);
		link.taken = 0;
	}

	void receive(Link& link) {
		link.flush();
		link.hasNew = false;
		// One that sends without end must not hold up everybody else: the rest comes with the next update.
		auto end = Time::now() + longestTurn;
		while (true) {
			// Something may wait from the last time, when its time was over or a handler's exception ended the update.
			deliver(link, end);
			if (link.state != State::Open || Time::now() >= end) return;
			asio::error_code error;
			size_t count = link.socket.read_some(asio::buffer(buffer), error);
			if (error == asio::error::would_block) return;
			if (error) {
				link.state = State::Gone;
				return owner.closed(link.id);
			}
			link.in.append(buffer.data(), count);
			link.hasNew = true;
		}
	}

	// Closing a socket with unread bytes would destroy what the other side hasn't read yet. So the end is announced,
	// and the socket closed when the other side has answered with its own.
	void leave(Link& link) {
		bool good = link.flush();
		asio::error_code error;
		if (link.out.empty()) link.socket.shutdown(tcp::socket::shutdown_send, error);
		while (good && !error) link.socket.read_some(asio::buffer(buffer), error);
		if (!good || error != asio::error::would_block || Time::now() >= link.deadline) link.state = State::Gone;
	}

	void goOn(const std::shared_ptr<Link>& link) {
		switch (link->state) {
		case State::Connecting:
			return goOnConnecting(link);
		case State::Open:
			return receive(*link);
		case State::Closing:
			link->state = State::Leaving;
			link->deadline = Time::now() + farewellTime;
			owner.closed(link->id);
			break;
		case State::Leaving:
			return leave(*link);
		case State::Gone:
			break;
		}
	}

	Owner& owner;
	asio::io_context context{1};
	std::optional<tcp::acceptor> acceptor;
	bool accepting = false;
	std::vector<std::shared_ptr<Link>> links;
	int nextId = 1;
	std::array<char, 64 * 1024> buffer;
};

Sockets::Sockets(Owner& owner)
    : inside(std::make_unique<Inside>(owner)) {}

Sockets::~Sockets() = default;

int Sockets::connect(const std::string& host, int port, int timeoutMs) {
	if (host.empty() || port <= 0 || port > 65535) return -1;
	auto link = std::make_shared<Link>(inside->nextId, tcp::socket(inside->context));
	link->deadline = Time::now() + std::chrono::milliseconds(timeoutMs);
	link->awaited = the<Loop>().awaitAnswer();
	asio::error_code notNumeric;
	auto address = asio::ip::make_address(host, notNumeric);
	try {
		if (notNumeric)
			link->lookup = lookUp(host, port);
		else
			inside->start(link, {tcp::endpoint(address, static_cast<uint16_t>(port))});
	} catch (const std::system_error& error) {
		log("Cannot connect to {}: {}", host, error.what());
		return -1;
	}
	inside->links.push_back(link);
	return inside->nextId++;
}

bool Sockets::listen(int port) {
	try {
		tcp::endpoint here(asio::ip::address_v4::loopback(), static_cast<uint16_t>(port));
		inside->acceptor.emplace(inside->context, here);
		inside->accept();
		return true;
	} catch (const std::system_error& error) {
		log("Cannot listen on port {}: {}", port, error.what());
		inside->acceptor.reset();
		return false;
	}
}

int Sockets::port() const {
	asio::error_code ignored;
	return inside->acceptor ? inside->acceptor->local_endpoint(ignored).port() : 0;
}

bool Sockets::send(int id, std::initializer_list<std::string_view> parts) {
	Link* link = inside->find(id);
	if (!link || link->state != Link::State::Open) return false;
	if (link->out.size() > mostWaiting) {
		log("Connection {} is closed: it doesn't read what it is sent", id);
		link->out = {};
		link->state = Link::State::Closing;
		return false;
	}
	for (auto part : parts) link->out += part;
	return link->flush();
}

bool Sockets::isReceiving(int id) const {
	const Link* link = inside->find(id);
	return link && link->hasNew && !link->in.empty();
}

void Sockets::close(int id) {
	Link* link = inside->find(id);
	if (!link) return;
	if (link->state == Link::State::Open) link->state = Link::State::Closing;
	if (link->state == Link::State::Connecting) link->outcome = asio::error::operation_aborted;
}

void Sockets::stop() {
	inside->acceptor.reset();
	for (auto& link : inside->links) {
		asio::error_code ignored;
		link->socket.close(ignored);
		link->state = Link::State::Gone;
	}
	inside->links.clear();
}

void Sockets::update() {
	if (inside->acceptor && !inside->accepting) inside->accept();
	inside->context.restart();
	inside->context.poll();
	// Connections that handlers open meanwhile have their turn with the next update.
	for (size_t i = 0, count = inside->links.size(); i < count && i < inside->links.size(); ++i)
		inside->goOn(std::shared_ptr(inside->links[i]));
	std::erase_if(inside->links, [](const auto& link) { return link->state == Link::State::Gone; });
}

} // namespace engine
