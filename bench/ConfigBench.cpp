#include "config/All.h"
#include "config/Goods.h"
#include "engine/files/Files.h"

#include <benchmark/benchmark.h>

using namespace mirevale;
using engine::the;

namespace {

void loadAllTables(benchmark::State& state) {
	for (auto _ : state) {
		engine::Singletons program;
		the<engine::Files>().setSearchPaths({"src"});
		Config::loadAll();
	}
}
BENCHMARK(loadAllTables)->Unit(benchmark::kMillisecond);

void lookUpAnItem(benchmark::State& state) {
	engine::Singletons program;
	the<engine::Files>().setSearchPaths({"src"});
	int id = 100101;
	for (auto _ : state) {
		benchmark::DoNotOptimize(Config::Goods[id].lv);
		id = id == 100121 ? 100101 : id + 1;
	}
}
BENCHMARK(lookUpAnItem);

} // namespace
