#pragma once

#include "engine/net/Http.h"

#include <functional>
#include <map>
#include <memory>
#include <string>

namespace engine {

/// A small web server on this machine only, for the services that a client in development talks to. It refuses what the
/// pages of a browser send.
class HttpServer {
public:
	struct Request {
		/// "GET" or "POST".
		std::string method;
		/// Decoded, without the query.
		std::string path;
		std::map<std::string, std::string> query;
		/// The fields of a form that was posted.
		std::map<std::string, std::string> form;
	};
	using Handler = std::function<HttpReply(const Request&)>;

	HttpServer();
	~HttpServer();
	HttpServer(const HttpServer&) = delete;
	HttpServer& operator=(const HttpServer&) = delete;

	/// Answers requests for a path, in place of an earlier handler. Paths without a handler get status 404.
	void handle(std::string path, Handler handler);

	/// Listens on a port, or on any free one for 0; false when the port is taken.
	bool start(int port = 0);
	/// The port that it listens on, 0 when it doesn't.
	int port() const;
	/// Answers everything that has been asked since the last time.
	void update();

private:
	struct Inside;
	std::unique_ptr<Inside> inside;
};

} // namespace engine
