#include "engine/net/Http.h"
#include "engine/base/Log.h"
#include "engine/base/Loop.h"
#include "engine/base/Singletons.h"
#include "engine/net/HttpServer.h"
#include "engine/net/MessageServer.h"
#include "tests/engine/WaitFor.h"

#include <arpa/inet.h>
#include <gtest/gtest.h>
#include <sys/socket.h>
#include <unistd.h>

using namespace engine;

namespace {
class Web : public testing::Test {
protected:
	Web() {
		setLogSink([](std::string_view) {});
		EXPECT_TRUE(server.start());
		host = fmt::format("http://127.0.0.1:{}", server.port());
	}
	~Web() override { setLogSink(nullptr); }

	HttpReply ask(HttpRequest request) {
		std::optional<HttpReply> answer;
		the<Http>().send(std::move(request), [&](const HttpReply& reply) { answer = reply; });
		EXPECT_FALSE(answer);
		EXPECT_TRUE(waitFor([this] { update(); }, [&] { return answer.has_value(); }));
		return answer.value_or(HttpReply());
	}
	void update() {
		the<Loop>().turn();
		server.update();
	}

	Singletons program;
	HttpServer server;
	std::string host;
};
} // namespace

TEST_F(Web, CarriesFieldsAsTheyAre) {
	server.handle("/通知", [](const HttpServer::Request& request) {
		std::string body = request.method;
		for (const auto& fields : {request.query, request.form})
			for (const auto& [name, value] : fields) body += fmt::format(" {}={}", name, value);
		return HttpReply{.status = 200, .body = body};
	});
	HttpFields fields{{"名", "a&b=c+d %"}, {"text", std::string(3000, '~')}};
	std::string expected = " text=" + fields[1].second + " 名=a&b=c+d %";
	std::string url = host + "/" + urlEncode("通知");
	EXPECT_EQ(ask({.url = url + "?" + urlEncode(fields)}).body, "GET" + expected);
	EXPECT_EQ(ask({.url = url, .form = fields}).body, "POST" + expected);
	EXPECT_EQ(ask({.url = host + "/other"}).status, 404);
}

TEST_F(Web, RefusesWhatPagesOfABrowserSend) {
	server.handle("/pay", [](const HttpServer::Request&) { return HttpReply{.status = 200, .body = "paid"}; });
	sockaddr_in address{};
	address.sin_family = AF_INET;
	address.sin_port = htons(static_cast<uint16_t>(server.port()));
	address.sin_addr.s_addr = htonl(INADDR_LOOPBACK);
	const std::pair<const char*, int> heads[] = {{"Host: 127.0.0.1:80", 200},
	                                             {"Host: localhost", 200},
	                                             {"Host: pages.example:80", 403},
	                                             {"host: 127.0.0.1\r\norigin: http://pages.example", 403},
	                                             {"Host: 127.0.0.1\r\nOrigin: null", 403}};
	for (const auto& [head, status] : heads) {
		const int link = ::socket(AF_INET, SOCK_STREAM, 0);
		ASSERT_EQ(::connect(link, reinterpret_cast<const sockaddr*>(&address), sizeof address), 0);
		const auto request = fmt::format("POST /pay HTTP/1.1\r\n{}\r\n\r\n", head);
		::send(link, request.data(), request.size(), 0);
		std::string answer(12, ' ');
		EXPECT_TRUE(waitFor([this] { update(); },
		                    [&] { return ::recv(link, answer.data(), answer.size(), MSG_DONTWAIT) > 0; }));
		EXPECT_EQ(answer, fmt::format("HTTP/1.1 {}", status)) << head;
		::close(link);
	}
}

TEST_F(Web, EndsWhatCannotBeAnswered) {
	server.handle("/long",
	              [](const HttpServer::Request&) { return HttpReply{.status = 200, .body = std::string(5000, 'x')}; });
	MessageServer silent;
	ASSERT_TRUE(silent.start());
	std::vector<std::pair<const char*, HttpRequest>> cases{
	    {"too long", {.url = host + "/long", .maxBytes = 4999}},
	    {"silent server", {.url = fmt::format("http://127.0.0.1:{}/", silent.port()), .timeoutMs = 50}},
	    {"other protocol", {.url = "file:///etc/hostname"}},
	    {"no address", {.url = ""}},
	};
	for (const auto& [name, request] : cases) {
		HttpReply reply = ask(request);
		EXPECT_EQ(reply.status, 0) << name;
		EXPECT_EQ(reply.body, "") << name;
		EXPECT_NE(reply.error, "") << name;
	}
	EXPECT_EQ(ask({.url = host + "/long", .maxBytes = 5000}).body.size(), 5000u);
}

TEST_F(Web, CancelledRequestsStaySilent) {
	auto& http = the<Http>();
	auto never = [](const HttpReply&) { ADD_FAILURE(); };
	http.cancel(http.get(host + "/a", never));
	EXPECT_EQ(ask({.url = host + "/b"}).status, 404);

	int asked = 0, second = 0;
	http.setResponder([&](const HttpRequest& request) -> std::optional<HttpReply> {
		if (request.url == "late" && ++asked < 3) return std::nullopt;
		return HttpReply{.status = 200, .body = request.url};
	});
	http.get("first", [&](const HttpReply&) { http.cancel(second); });
	second = http.get("second", never);
	EXPECT_EQ(ask({.url = "late"}).body, "late");
	EXPECT_EQ(asked, 3);
}
