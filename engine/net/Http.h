#pragma once

#include <functional>
#include <memory>
#include <optional>
#include <string>
#include <string_view>
#include <utility>
#include <vector>

namespace engine {

/// Names and values of a query or a form, in their order.
using HttpFields = std::vector<std::pair<std::string, std::string>>;

/// A text as it stands in a URL: everything but letters, digits and -._~ as % and two hexadecimal digits.
std::string urlEncode(std::string_view text);
/// Names and values as in a query or a form: name=value&name=value.
std::string urlEncode(const HttpFields& fields);

struct HttpRequest {
	std::string url;
	/// Sent as a form in a POST request; a GET request without them.
	std::optional<HttpFields> form = std::nullopt;
	/// How long the whole request may take.
	int timeoutMs = 5000;
	/// A large answer may take longer, as long as it keeps coming: the time counts for the connection and each silence.
	bool large = false;
	/// A longer answer is an error.
	size_t maxBytes = 4 * 1024 * 1024;
	/// Told of the bytes that have come and of all that will (0 when unknown).
	std::function<void(size_t done, size_t total)> progress = nullptr;
};

struct HttpReply {
	/// The server's status code, or 0 when no whole answer came.
	int status = 0;
	std::string body;
	/// What went wrong when no whole answer came.
	std::string error = {};

	bool ok() const { return status >= 200 && status < 300; }
};

/// Requests to web services, http and https only. Answers come in a later turn of the main loop, never from inside a
/// request. Reached as the<Http>().
class Http {
public:
	using Handler = std::function<void(const HttpReply&)>;

	Http();
	~Http();
	Http(const Http&) = delete;
	Http& operator=(const Http&) = delete;

	/// Starts a request and returns its id. The handler is called exactly once, unless the request is cancelled.
	int send(HttpRequest request, Handler handler);
	int get(std::string url, Handler handler) { return send({.url = std::move(url)}, std::move(handler)); }
	int post(std::string url, HttpFields form, Handler handler) {
		return send({.url = std::move(url), .form = std::move(form)}, std::move(handler));
	}
	/// Ends a request; its handler is not called any more. An ended or unknown one does no harm.
	void cancel(int id);

	/// For tests: answers requests that are sent from now on in place of the network. A request for which it returns
	/// nothing is asked again in the next turn.
	void setResponder(std::function<std::optional<HttpReply>(const HttpRequest&)> responder);

private:
	struct Inside;
	std::unique_ptr<Inside> inside;
};

} // namespace engine
