#include "player/bag_lang.h"

#include "engine/base/Log.h"
#include "engine/base/Singletons.h"
#include "engine/files/Files.h"

#include <benchmark/benchmark.h>
#include <filesystem>

using namespace mirevale;
using engine::the;

static void allTextTablesRead(benchmark::State& state) {
	// Most tables lack the entry that is asked for.
	engine::setLogSink([](std::string_view) {});
	for (auto _ : state) {
		engine::Singletons program;
		auto& files = the<engine::Files>();
		files.setSearchPaths({"src"});
		for (const auto& file : std::filesystem::directory_iterator(files.root() / "src/language")) {
			std::string name = file.path().stem();
			if (file.path().extension() == ".json") benchmark::DoNotOptimize(&TextTable(name).record("content"));
		}
	}
	engine::setLogSink(nullptr);
}
BENCHMARK(allTextTablesRead)->Unit(benchmark::kMillisecond);

static void textLookedUp(benchmark::State& state) {
	engine::Singletons program;
	the<engine::Files>().setSearchPaths({"src"});
	int code = 0;
	for (auto _ : state) {
		benchmark::DoNotOptimize(bag_lang["saleContent3"]);
		benchmark::DoNotOptimize(bag_lang.result(code = (code + 1) % 29));
	}
}
BENCHMARK(textLookedUp);
