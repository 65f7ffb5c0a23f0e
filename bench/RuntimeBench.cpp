#include "core/EventSystem.h"
#include "core/Runner.h"

#include <benchmark/benchmark.h>

using namespace mirevale;

namespace {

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
	constexpr EventId<int> event{1};
	EventSystem bus;
	std::vector<Binding> bindings;
	int sum = 0;
	for (int i = 0; i < 100; ++i) bindings.push_back(bus.Bind(event, [&sum](int value) { sum += value; }));
	for (auto _ : state) bus.Fire(event, 1);
	benchmark::DoNotOptimize(sum);
}
BENCHMARK(fireEvent);

} // namespace
