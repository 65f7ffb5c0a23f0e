#include "core/EventSystem.h"
#include "core/Runner.h"
#include "engine/graphics/Pictures.h"
#include "engine/platform/Program.h"
#include "launch/GameContrl.h"
#include "localserver/LocalServer.h"
#include "startClient.h"

#include <atomic>
#include <benchmark/benchmark.h>
#include <cstdlib>
#include <new>

using namespace mirevale;

static std::atomic<int64_t> allocations = 0;

// These stand in for the usual ones in the whole program.
[[gnu::noinline]] void* operator new(size_t size) {
	++allocations;
	if (void* memory = std::malloc(size)) return memory;
	throw std::bad_alloc();
}
[[gnu::noinline]] void operator delete(void* memory) noexcept { std::free(memory); }
[[gnu::noinline]] void operator delete(void* memory, size_t) noexcept { std::free(memory); }

namespace {

/// The whole game with its server, without a window.
struct Client {
	Client() {
		setLogSink([](std::string_view) {});
		the<Pictures>().workBeside();
		localserver::serveClient();
		startClient();
	}
	~Client() { setLogSink(nullptr); }
	Program program{{.headless = true, .writableFolder = "build/bench"}};
};

void clientStarted(benchmark::State& state) {
	for (auto _ : state) {
		Client client;
		client.program.turn(0);
		client.program.draw();
	}
}
BENCHMARK(clientStarted)->Unit(benchmark::kMillisecond);

/// Nobody does anything on the start screen. A tick must allocate nothing then.
void idleTick(benchmark::State& state) {
	Client client;
	while (!Singletons::current().find<GameContrl>()) client.program.turn(0.02);
	for (int i = 0; i < 100; ++i) client.program.turn(0.02);
	int64_t before = allocations;
	for (auto _ : state) the<Runner>().Update(0, 0);
	state.counters["allocations"] = static_cast<double>(allocations - before);
}
BENCHMARK(idleTick);

struct Idle : Runnable {
	void Update(double, double) override { benchmark::DoNotOptimize(++ticks); }
	int ticks = 0;
};

/// A tick with as many objects as a crowded game has.
void tick(benchmark::State& state) {
	Singletons program;
	std::vector<Idle> objects(1000);
	for (size_t i = 0; i < objects.size(); ++i) the<Runner>().AddRunObj(objects[i], static_cast<int>(i % 4) + 1);
	for (auto _ : state) the<Runner>().Update(0, 0);
}
BENCHMARK(tick);

void fireEvent(benchmark::State& state) {
	Singletons program;
	static constexpr EventId<int> event;
	GlobalEventSystem bus;
	std::vector<Binding> bindings;
	int sum = 0;
	for (int i = 0; i < 100; ++i) bindings.push_back(bus.Bind(event, [&sum](int value) { sum += value; }));
	for (auto _ : state) bus.Fire(event, 1);
	benchmark::DoNotOptimize(sum);
}
BENCHMARK(fireEvent);

} // namespace
