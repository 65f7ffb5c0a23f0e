#include "engine/net/HttpServer.h"

#include "engine/net/Sockets.h"

#include <charconv>

namespace engine {

namespace {
constexpr size_t maxHead = 16 * 1024;
constexpr size_t maxBody = 1024 * 1024;

std::string urlDecode(std::string_view text) {
	std::string result;
	for (size_t i = 0; i < text.size(); ++i) {
		uint8_t byte = 0;
		if (text[i] == '%' && i + 2 < text.size() &&
		    std::from_chars(&text[i + 1], &text[i + 1] + 2, byte, 16).ptr == &text[i + 1] + 2) {
			result += static_cast<char>(byte);
			i += 2;
		} else {
			result += text[i] == '+' ? ' ' : text[i];
		}
	}
	return result;
}

/// Cuts off the text up to a mark, which is lost; all of it when the mark isn't there.
std::string_view cut(std::string_view& text, std::string_view mark) {
	size_t end = text.find(mark);
	auto first = text.substr(0, end);
	text.remove_prefix(end == std::string_view::npos ? text.size() : end + mark.size());
	return first;
}

std::map<std::string, std::string> fieldsIn(std::string_view text) {
	std::map<std::string, std::string> result;
	while (!text.empty()) {
		auto value = cut(text, "&");
		auto name = cut(value, "=");
		result[urlDecode(name)] = urlDecode(value);
	}
	return result;
}

/// What a request's head says under a name, which is given in small letters.
std::optional<std::string_view> header(std::string_view head, std::string_view name) {
	cut(head, "\r\n");
	while (!head.empty()) {
		auto value = cut(head, "\r\n");
		std::string found(cut(value, ":"));
		for (char& c : found) c = static_cast<char>(std::tolower(static_cast<unsigned char>(c)));
		if (found != name) continue;
		value.remove_prefix(std::min(value.find_first_not_of(' '), value.size()));
		return value;
	}
	return std::nullopt;
}

/// The length of the body that a request's head announces.
size_t bodyLength(std::string_view head) {
	const auto value = header(head, "content-length");
	if (!value) return 0;
	size_t length = 0;
	auto [end, error] = std::from_chars(value->data(), value->data() + value->size(), length);
	return error == std::errc() && length <= maxBody ? length : Sockets::Owner::rubbish;
}

/// Whether a page of another site sends the request from the browser of this machine, perhaps by a name of its own for
/// the machine.
bool comesFromAPage(std::string_view head) {
	auto host = header(head, "host").value_or("");
	const auto name = cut(host, ":");
	return header(head, "origin") || (name != "127.0.0.1" && name != "localhost");
}
} // namespace

struct HttpServer::Inside final : Sockets::Owner {
	void opened(int, int) override {}
	void closed(int) override {}

	size_t length(std::string_view bytes) override {
		size_t head = bytes.substr(0, maxHead).find("\r\n\r\n");
		if (head == std::string_view::npos) return bytes.size() < maxHead ? 0 : rubbish;
		size_t body = bodyLength(bytes.substr(0, head));
		return body == rubbish ? rubbish : head + 4 + body;
	}

	void received(int id, std::string_view piece) override {
		auto head = cut(piece, "\r\n\r\n");
		const bool foreign = comesFromAPage(head);
		auto address = cut(head, "\r\n");
		Request request;
		request.method = cut(address, " ");
		auto query = cut(address, " ");
		request.path = urlDecode(cut(query, "?"));
		request.query = fieldsIn(query);
		request.form = fieldsIn(piece);

		HttpReply reply{.status = 404, .body = "Not found"};
		bool known = request.method == "GET" || request.method == "POST";
		if (foreign)
			reply = {.status = 403, .body = "Forbidden"};
		else if (auto found = handlers.find(request.path); known && found != handlers.end())
			reply = found->second(request);
		sockets.send(id, {fmt::format("HTTP/1.1 {} \r\nContent-Length: {}\r\nConnection: close\r\n\r\n", reply.status,
		                              reply.body.size()),
		                  reply.body});
		sockets.close(id);
	}

	std::map<std::string, Handler> handlers;
	Sockets sockets{*this};
};

HttpServer::HttpServer()
    : inside(std::make_unique<Inside>()) {}

HttpServer::~HttpServer() = default;

void HttpServer::handle(std::string path, Handler handler) { inside->handlers[std::move(path)] = std::move(handler); }

bool HttpServer::start(int port) { return inside->sockets.listen(port); }
int HttpServer::port() const { return inside->sockets.port(); }
void HttpServer::update() { inside->sockets.update(); }

} // namespace engine
