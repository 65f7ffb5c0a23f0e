#include "engine/files/Files.h"
#include "localserver/battle/fight/Battle.h"

#include <benchmark/benchmark.h>

using namespace localserver;

/// Two teams that hold out until the last round.
static void thirtyRounds(benchmark::State& state) {
	engine::Singletons program;
	engine::the<engine::Files>().setSearchPaths({"src"});
	engine::Random chance;
	chance.seed(1);
	Team team;
	for (int element = 1; element <= 6; ++element) {
		Fighter& pet = team.emplace_back(Fighter::pet(600'000 + 3 * element, 200, 5));
		pet.attributes.hp_lim *= 1000;
		for (int kind = 1; kind <= 6; ++kind) pet.skills.push_back(pet.element * 10'000 + 3100 + kind);
	}
	for (auto _ : state) {
		BattleReport report = fight(team, team, chance);
		if (report.actions.back().round != 30) state.SkipWithError("The battle ended early.");
		engine::MessageWriter message(20001);
		report.write(message);
		benchmark::DoNotOptimize(message.body().size());
	}
}
BENCHMARK(thirtyRounds)->Unit(benchmark::kMillisecond);
