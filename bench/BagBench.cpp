#include "engine/files/Files.h"
#include "engine/graphics/Renderer.h"
#include "engine/scene/Stage.h"
#include "modules/items/bag/BagCell.h"
#include "painting/PicturePainter.h"
#include "ui/RowList.h"

#include <benchmark/benchmark.h>

using namespace mirevale;

namespace {

/// A bag of 300 pieces of equipment.
struct FullBag {
	FullBag() {
		the<Files>().setSearchPaths({"src", "res"});
		PicturePainter::install();
		for (int i = 0; i < 300; ++i) {
			auto& item = items.emplace_back();
			item.type_id = 100'001 + i % 5 * 10'000 + (i % 6 + 1) * 100 + i % 4;
			item.type = 1;
			item.level = item.row().lv;
			item.color = item.row().color;
		}
	}
	Ref<ScrollView> open() {
		auto view = make<ScrollView>(Size{600, 640});
		view->setPosition(320, 568);
		the<Stage>().root().add(view);
		rows = std::make_unique<RowList<bag::BagCell>>(
		    view, [] { return make<bag::BagCell>(); }, RowListBase::Params{.columns = 5});
		rows->show(items.size(), [this](bag::BagCell& cell, size_t i) { cell.setInfo(items[i], bag::Sign::New); });
		return view;
	}

	std::vector<GoodsVo> items;
	std::unique_ptr<RowList<bag::BagCell>> rows;
};

void openFullBag(benchmark::State& state) {
	Singletons program;
	FullBag bag;
	for (auto _ : state) bag.open()->remove();
}
BENCHMARK(openFullBag)->Unit(benchmark::kMillisecond);

void scrollFullBag(benchmark::State& state) {
	Singletons program;
	FullBag bag;
	auto view = bag.open();
	auto& renderer = the<Renderer>();
	float place = 0;
	auto draw = [&] {
		place = std::fmod(place + 40, view->innerSize().height);
		view->scrollTo({0, place});
		the<Stage>().step();
		renderer.begin({0, 0, 0});
		the<Stage>().draw(renderer);
		renderer.end();
	};
	for (int i = 0; i < 300; ++i) draw();
	for (auto _ : state) draw();
}
BENCHMARK(scrollFullBag)->Unit(benchmark::kMillisecond);

} // namespace
