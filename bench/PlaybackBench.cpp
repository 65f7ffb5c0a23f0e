#include "config/Elves.h"
#include "engine/files/Files.h"
#include "engine/graphics/Pictures.h"
#include "engine/graphics/Renderer.h"
#include "engine/scene/Picture.h"
#include "engine/scene/Stage.h"
#include "localserver/battle/fight/Battle.h"
#include "painting/PicturePainter.h"
#include "playback/FightReportUtils.h"

#include <benchmark/benchmark.h>
#include <thread>

using namespace mirevale;

namespace {

/// Six against six over a landscape.
struct Battle {
	Battle() {
		the<Files>().setSearchPaths({"src", "res"});
		PicturePainter::install();
		the<Pictures>().workBeside();
		the<Random>().seed(1);
		the<Stage>().root().add(screen);
		auto ground = make<Picture>("scene/copy/runbg1.jpg");
		ground->setPosition(320, 568);
		screen->add(ground);
		field = std::make_unique<FightField>(screen);
		playback = std::make_unique<FightReportUtils>(*field);
		playback->onShow = true;
		start();
	}
	void start() {
		localserver::Team mine, theirs;
		for (int i = 0; i < 12; ++i) {
			auto& one = (i % 2 ? mine : theirs).emplace_back(localserver::Fighter::pet(600'001 + i * 13, 200, 3));
			one.id = i + 1;
			for (int kind : {3, 4, 6}) one.skills.push_back(one.element * 10'000 + 1100 + kind);
		}
		MessageWriter message(20001);
		localserver::fight(mine, theirs, the<Random>()).write(message);
		MessageReader reader(message.body());
		playback->analysisReport(reader.read<FightReport>(), {.onEnd = [this] { start(); }});
		playback->playReport();
	}
	static void draw() {
		auto& renderer = the<Renderer>();
		renderer.begin({0, 0, 0});
		the<Pictures>().update();
		the<Stage>().draw(renderer);
		renderer.end();
	}

	Singletons program;
	Ref<Node> screen = make<Node>();
	std::unique_ptr<FightField> field;
	std::unique_ptr<FightReportUtils> playback;
};

/// A frame while nobody does anything: it is compared with the last one and not drawn.
void stillBattle(benchmark::State& state) {
	Battle battle;
	battle.playback->stop();
	for (int i = 0; i < 100; ++i) the<Stage>().step();
	do Battle::draw();
	while (the<Pictures>().worthWaiting());
	for (auto _ : state) Battle::draw();
}
BENCHMARK(stillBattle)->Unit(benchmark::kMillisecond);

/// The mean frame of battles with all their skills, time included.
void battleWithEffects(benchmark::State& state) {
	Battle battle;
	for (int i = 0; i < 2000; ++i) {
		the<Stage>().step();
		if (i % 5 == 0) Battle::draw();
	}
	for (auto _ : state) {
		the<Stage>().step();
		Battle::draw();
		// At the game's pace, since effects show only when they have been made beside.
		state.PauseTiming();
		std::this_thread::sleep_for(std::chrono::duration<double>(Stage::stepLength));
		state.ResumeTiming();
	}
}
BENCHMARK(battleWithEffects)->Unit(benchmark::kMillisecond)->Iterations(1000);

} // namespace
