#include "engine/files/Files.h"
#include "engine/graphics/Renderer.h"
#include "engine/scene/Picture.h"
#include "engine/scene/Stage.h"
#include "engine/ui/Layouts.h"
#include "modules/home/town/TownScenery.h"
#include "painting/PicturePainter.h"

#include <benchmark/benchmark.h>

using namespace mirevale;

namespace {

/// The home screen, which phones show for hours: a step of its time, and the drawing of it, with or without what moves.
void townFrame(benchmark::State& state) {
	Singletons program;
	the<Files>().setSearchPaths({"src", "res"});
	PicturePainter::install();
	auto& stage = the<Stage>();
	auto ground = make<Picture>("scene/res/scene2.png");
	ground->setPosition(320, 568);
	stage.root().add(ground);
	auto screen = loadLayout("town/mainUI.xml");
	stage.root().add(screen);
	town::TownScenery scenery(*screen);
	for (int i = 0; i < 1000; ++i) stage.step();
	scenery.setAwake(state.range(0) != 0);
	auto& renderer = the<Renderer>();
	auto draw = [&] {
		stage.step();
		renderer.begin({0, 0, 0});
		stage.draw(renderer);
		renderer.end();
	};
	draw();
	for (auto _ : state) draw();
}
BENCHMARK(townFrame)->ArgName("awake")->Arg(0)->Arg(1)->Unit(benchmark::kMillisecond);

} // namespace
