#include "engine/net/Http.h"

#include "engine/base/Log.h"
#include "engine/base/Loop.h"
#include "engine/base/Singletons.h"

#include <curl/curl.h>
#include <map>

namespace engine {

std::string urlEncode(std::string_view text) {
	std::string result;
	for (char c : text) {
		bool plain = (c >= 'a' && c <= 'z') || (c >= 'A' && c <= 'Z') || (c >= '0' && c <= '9') || c == '-' ||
		             c == '.' || c == '_' || c == '~';
		if (plain)
			result += c;
		else
			result += fmt::format("%{:02X}", static_cast<uint8_t>(c));
	}
	return result;
}

std::string urlEncode(const HttpFields& fields) {
	std::string result;
	for (const auto& [name, value] : fields) {
		if (!result.empty()) result += '&';
		result += urlEncode(name) + '=' + urlEncode(value);
	}
	return result;
}

namespace {
// One request on its way.
struct Transfer {
	Transfer(HttpRequest newRequest, Http::Handler newHandler)
	    : request(std::move(newRequest))
	    , handler(std::move(newHandler)) {}

	bool take(std::string_view piece) {
		if (piece.size() > request.maxBytes - reply.body.size()) {
			reply.error = "the answer is too long";
			return false;
		}
		reply.body += piece;
		return true;
	}
	void tellProgress() {
		if (reply.body.size() == told || !request.progress) return;
		told = reply.body.size();
		// The function may cancel the request, and would end with it.
		auto progress = request.progress;
		progress(told, total);
	}
	void finish(int status, std::string_view error) {
		if (reply.error.empty()) reply.error = error;
		if (reply.error.empty()) {
			reply.status = status;
		} else {
			reply.body.clear();
			log("No answer from {}: {}", request.url.substr(0, request.url.find('?')), reply.error);
		}
	}

	HttpRequest request;
	Http::Handler handler;
	HttpReply reply;
	size_t told = 0, total = 0;
	/// None while a test answers in place of the network.
	CURL* easy = nullptr;
	Ref<void> awaited;
};

size_t takePiece(char* data, size_t, size_t count, void* transfer) {
	return static_cast<Transfer*>(transfer)->take({data, count}) ? count : 0;
}

CURL* makeEasy(Transfer& transfer) {
	const HttpRequest& request = transfer.request;
	CURL* easy = curl_easy_init();
	bool secure = request.url.starts_with("https:");
	curl_easy_setopt(easy, CURLOPT_URL, request.url.c_str());
	curl_easy_setopt(easy, CURLOPT_PROTOCOLS_STR, "http,https");
	curl_easy_setopt(easy, CURLOPT_FOLLOWLOCATION, 1L);
	curl_easy_setopt(easy, CURLOPT_REDIR_PROTOCOLS_STR, secure ? "https" : "http,https");
	curl_easy_setopt(easy, CURLOPT_MAXREDIRS, 5L);
	// The game server is reached without a proxy too, and the services of this machine must be.
	curl_easy_setopt(easy, CURLOPT_PROXY, "");
	// Without it, cancelling would wait for a slow look-up of the host.
	curl_easy_setopt(easy, CURLOPT_QUICK_EXIT, 1L);
	curl_easy_setopt(easy, CURLOPT_WRITEFUNCTION, takePiece);
	curl_easy_setopt(easy, CURLOPT_WRITEDATA, &transfer);
	if (!request.large) {
		curl_easy_setopt(easy, CURLOPT_TIMEOUT_MS, static_cast<long>(request.timeoutMs));
	} else {
		curl_easy_setopt(easy, CURLOPT_CONNECTTIMEOUT_MS, static_cast<long>(request.timeoutMs));
		curl_easy_setopt(easy, CURLOPT_LOW_SPEED_LIMIT, 1L);
		curl_easy_setopt(easy, CURLOPT_LOW_SPEED_TIME, std::max(1L, request.timeoutMs / 1000L));
	}
	if (request.form) curl_easy_setopt(easy, CURLOPT_COPYPOSTFIELDS, urlEncode(*request.form).c_str());
	return easy;
}
} // namespace

struct Http::Inside {
	Inside() {
		curl_global_init(CURL_GLOBAL_DEFAULT);
		multi = curl_multi_init();
	}
	~Inside() {
		while (!transfers.empty()) take(transfers.begin()->first);
		curl_multi_cleanup(multi);
		curl_global_cleanup();
	}

	/// Takes a transfer out of the running ones.
	std::unique_ptr<Transfer> take(int id) {
		auto found = transfers.find(id);
		if (found == transfers.end()) return nullptr;
		auto transfer = std::move(found->second);
		transfers.erase(found);
		if (transfer->easy) {
			curl_multi_remove_handle(multi, transfer->easy);
			curl_easy_cleanup(transfer->easy);
		}
		return transfer;
	}

	void end(int id, int status, std::string_view error) {
		auto transfer = take(id);
		transfer->finish(status, error);
		if (transfer->handler) transfer->handler(transfer->reply);
	}

	void answerForTest(int id, Transfer& transfer) {
		auto reply = responder ? responder(transfer.request) : std::nullopt;
		if (!reply) return;
		transfer.total = reply->body.size();
		transfer.take(reply->body);
		transfer.tellProgress();
		if (transfers.contains(id)) end(id, reply->status, reply->error);
	}

	/// Calls the function for every running transfer; it may start and end any of them.
	template <class Function>
	void forEach(Function function) {
		for (auto next = transfers.begin(); next != transfers.end();) {
			int id = next->first;
			function(id, *next->second);
			next = transfers.upper_bound(id);
		}
	}

	void update() {
		if (transfers.empty()) return;
		int running = 0;
		curl_multi_perform(multi, &running);
		forEach([this](int id, Transfer& transfer) {
			if (!transfer.easy) return answerForTest(id, transfer);
			curl_off_t total = 0;
			curl_easy_getinfo(transfer.easy, CURLINFO_CONTENT_LENGTH_DOWNLOAD_T, &total);
			transfer.total = static_cast<size_t>(std::max<curl_off_t>(total, 0));
			transfer.tellProgress();
		});
		int left = 0;
		while (CURLMsg* message = curl_multi_info_read(multi, &left)) {
			CURL* easy = message->easy_handle;
			CURLcode result = message->data.result;
			long status = 0;
			curl_easy_getinfo(easy, CURLINFO_RESPONSE_CODE, &status);
			for (const auto& [id, transfer] : transfers) {
				if (transfer->easy != easy) continue;
				end(id, static_cast<int>(status), result == CURLE_OK ? "" : curl_easy_strerror(result));
				break;
			}
		}
	}

	CURLM* multi;
	std::map<int, std::unique_ptr<Transfer>> transfers;
	int nextId = 1;
	std::function<std::optional<HttpReply>(const HttpRequest&)> responder;
	Ref<void> turns = the<Loop>().everyTurn([this] { update(); });
};

Http::Http()
    : inside(std::make_unique<Inside>()) {}

Http::~Http() = default;

int Http::send(HttpRequest request, Handler handler) {
	auto transfer = std::make_unique<Transfer>(std::move(request), std::move(handler));
	if (!inside->responder) {
		transfer->easy = makeEasy(*transfer);
		transfer->awaited = the<Loop>().awaitAnswer();
		curl_multi_add_handle(inside->multi, transfer->easy);
	}
	inside->transfers[inside->nextId] = std::move(transfer);
	return inside->nextId++;
}

void Http::cancel(int id) { inside->take(id); }

void Http::setResponder(std::function<std::optional<HttpReply>(const HttpRequest&)> responder) {
	inside->responder = std::move(responder);
}

} // namespace engine
