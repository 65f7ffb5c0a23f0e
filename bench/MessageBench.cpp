#include "engine/base/Singletons.h"
#include "engine/net/MessageServer.h"
#include "engine/net/NetManager.h"

#include <benchmark/benchmark.h>

using namespace engine;

namespace {
/// A client with an open connection to a server in the same program.
struct Connected {
	Connected() {
		server.start();
		server.onConnected([this](int id) { client = id; });
		net.Start();
		net.onConnected([this](bool ok, int, int) { ready = ok; });
		net.ConnectAsyn("127.0.0.1", server.port(), 5000);
		while (!ready || !client) net.Update(), server.update();
	}

	Singletons program;
	NetManager net;
	MessageServer server;
	int client = 0;
	bool ready = false;
};
} // namespace

/// Messages with a short list and a text, from the server's socket to the client's handlers.
static void messagesDispatched(benchmark::State& state) {
	Connected both;
	MessageWriter message(15001);
	message.write<"cs">(1, "小林").list<"ih">(std::vector<std::tuple<int, int>>{{101, 5}, {102, 1}, {103, 7}});
	std::unordered_map<int, std::function<void(MessageReader&)>> handlers;
	int64_t received = 0, sum = 0;
	handlers[15001] = [&](MessageReader& reader) {
		auto [result, name] = reader.read<"cs">();
		for (auto [id, count] : reader.list<"ih">()) sum += id + count;
		received += result;
	};
	both.net.onReceived([&](int id, int, MessageReader& reader) { handlers.at(id)(reader); });
	int64_t sent = 0;
	for (auto _ : state) {
		state.PauseTiming();
		for (int i = 0; i < 1000; ++i) both.server.send(both.client, message);
		state.ResumeTiming();
		sent += 1000;
		while (received < sent) both.net.Update();
	}
	benchmark::DoNotOptimize(sum);
	state.SetItemsProcessed(received);
}
BENCHMARK(messagesDispatched);

static void updateWithNothingToDo(benchmark::State& state) {
	Connected both;
	for (auto _ : state) both.net.Update();
}
BENCHMARK(updateWithNothingToDo);
