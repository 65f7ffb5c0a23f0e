#include "engine/base/Singletons.h"
#include "engine/files/Files.h"
#include "engine/graphics/Pictures.h"
#include "engine/graphics/soft/SoftRenderer.h"
#include "engine/scene/Label.h"
#include "engine/scene/Picture.h"
#include "engine/scene/RichText.h"
#include "engine/scene/Stage.h"

#include <SDL.h>
#include <benchmark/benchmark.h>
#include <fmt/format.h>
#include <thread>

using namespace engine;

namespace {

/// A clipped list that leaves out rows off its view.
struct List : Node {
	List() { setClips(true); }
	bool needsDrawing(const Node& row) const override { return row.frame().meets({0, 0, size().width, size().height}); }
};

Ref<Picture> sliced(std::string path, float inset, Rect area) {
	auto picture = make<Picture>(std::move(path));
	picture->setSlices({inset, inset, inset, inset});
	picture->setSize({area.width, area.height});
	picture->setPosition(area.x + area.width / 2, area.y + area.height / 2);
	return picture;
}

Ref<Label> label(std::string text, float size, Color color, Vec2 place, float outline = 0) {
	auto result = make<Label>(std::move(text), size, color);
	result->setOutline(outline, {11, 51, 72});
	result->setPosition(place);
	return result;
}

Ref<Node> makeRow(int number) {
	auto row = make<Node>();
	row->setSize({500, 110});
	row->add(sliced("commonUI/panel/row.png", 20, {0, 4, 500, 102}));
	auto frame = make<Picture>(fmt::format("commonUI/frame/color_{}.png", number % 8));
	frame->setPosition(60, 55);
	row->add(frame);
	auto icon = make<Picture>(fmt::format("icon/copy/map_{}.png", 100 + number % 10));
	icon->setSize({70, 70});
	icon->setPosition(60, 55);
	row->add(icon);
	row->add(label(fmt::format("第{}层的守卫", number + 1), 24, {251, 255, 198}, {200, 72}, 2));
	row->add(label(fmt::format("战斗力 {}", 12345 + number * 97), 20, {120, 170, 195}, {200, 36}));
	row->add(sliced("commonUI/button/strong.png", 26, {350, 26, 134, 56}));
	row->add(label("挑战", 26, {255, 255, 255}, {417, 54}, 2));
	return row;
}

void buildRows(List& list) {
	for (int i = 0; i < 200; ++i) {
		auto row = makeRow(i);
		row->setPosition(0, 640 - static_cast<float>(i) * 112);
		list.add(row);
	}
}

/// A screen as the game has many: a popup with tabs and a long list over a painted ground.
void buildScreen() {
	the<Files>().setSearchPaths({"res"});
	auto& root = the<Stage>().root();
	auto ground = make<Picture>("scene/res/scene1.png");
	ground->setPosition(320, 568);
	root.add(ground);
	root.add(sliced("commonUI/panel/popup.png", 80, {30, 130, 580, 900}));
	root.add(label("守卫之塔", 30, {155, 225, 255}, {320, 985}, 2));
	for (int i = 0; i < 4; ++i) {
		float x = 60 + static_cast<float>(i) * 132;
		root.add(sliced(i == 0 ? "commonUI/button/btn1.png" : "commonUI/button/btn2.png", 24, {x, 890, 126, 60}));
		root.add(label("今日挑战", 22, {255, 255, 255}, {x + 63, 920}, 2));
	}
	auto list = make<List>();
	list->setSize({500, 700});
	list->setPosition(70, 170);
	buildRows(*list);
	root.add(list);
}

void drawFrame(Renderer& renderer) {
	renderer.begin({0, 0, 0});
	the<Stage>().draw(renderer);
	renderer.end();
}

/// Draws nothing by itself, but notes for each rectangle the plain SDL call that draws it.
class Recorder : public Renderer {
public:
	struct Own : Texture {
		SDL_Texture* handle;
		Size shown;
		int width, height;
		bool opaque;
		Size size() const override { return shown; }
		Ref<Texture> grey() override { return nullptr; }
	};
	struct Call {
		SDL_Texture* texture;
		SDL_Rect source;
		SDL_FRect target;
		Color color;
		SDL_BlendMode blend;
		SDL_Rect clip;
	};

	Ref<Texture> upload(const Image& image) override {
		// As our own textures: the fastest format, and no blending where all is opaque.
		std::vector<uint32_t> pixels;
		for (const Color* c = image.data(); c != image.data() + image.width() * image.height(); ++c)
			pixels.push_back(uint32_t{c->a} << 24 | uint32_t{c->r} << 16 | uint32_t{c->g} << 8 | c->b);
		auto texture = make<Own>();
		texture->opaque = std::all_of(pixels.begin(), pixels.end(), [](uint32_t pixel) { return pixel >> 24 == 255; });
		texture->handle = SDL_CreateTexture(output, SDL_PIXELFORMAT_ARGB8888, SDL_TEXTUREACCESS_STATIC, image.width(),
		                                    image.height());
		SDL_UpdateTexture(texture->handle, nullptr, pixels.data(), image.width() * 4);
		SDL_SetTextureScaleMode(texture->handle, SDL_ScaleModeLinear);
		texture->shown = image.size();
		texture->width = image.width();
		texture->height = image.height();
		return texture;
	}
	void begin(Color) override { calls.clear(); }
	using Renderer::draw;
	void draw(const Ref<Texture>& texture, std::span<const Quad> quads, const DrawState& state) override {
		const auto& own = static_cast<const Own&>(texture->pixels());
		for (const Quad& quad : quads) {
			Rect to = state.transform.bounds(quad.target);
			auto whole = [](float value) { return static_cast<int>(std::lround(value)); };
			Color color = state.color.times(quad.color);
			float perUnit = static_cast<float>(own.width) / own.shown.width;
			calls.push_back(
			    {own.handle,
			     {whole(quad.source.x * perUnit), whole((own.shown.height - quad.source.top()) * perUnit),
			      whole(quad.source.width * perUnit), whole(quad.source.height * perUnit)},
			     {std::round(to.x), std::round(1136 - to.top()), std::round(to.width), std::round(to.height)},
			     color,
			     own.opaque && color.a == 255 ? SDL_BLENDMODE_NONE : SDL_BLENDMODE_BLEND,
			     clip});
		}
	}
	void fill(const Rect&, Color, const DrawState&) override {}
	void pushClip(const Rect& r) override {
		clip = {static_cast<int>(r.x), static_cast<int>(1136 - r.top()), static_cast<int>(r.width),
		        static_cast<int>(r.height)};
	}
	void popClip() override { clip = {0, 0, 640, 1136}; }
	void end() override {}
	float pixelsPerUnit() const override { return 1; }
	Image capture() override { return {}; }

	void replay() const {
		SDL_RenderClear(output);
		SDL_Rect last{};
		for (const Call& call : calls) {
			if (!SDL_RectEquals(&last, &call.clip)) SDL_RenderSetClipRect(output, &call.clip);
			last = call.clip;
			SDL_SetTextureBlendMode(call.texture, call.blend);
			SDL_SetTextureColorMod(call.texture, call.color.r, call.color.g, call.color.b);
			SDL_SetTextureAlphaMod(call.texture, call.color.a);
			SDL_RenderCopyF(output, call.texture, &call.source, &call.target);
		}
		SDL_RenderPresent(output);
	}

	SDL_Surface* memory = SDL_CreateRGBSurfaceWithFormat(0, 640, 1136, 32, SDL_PIXELFORMAT_RGB888);
	SDL_Renderer* output = SDL_CreateSoftwareRenderer(memory);
	SDL_Rect clip{0, 0, 640, 1136};
	std::vector<Call> calls;
};

void frame(benchmark::State& state) {
	Singletons program;
	buildScreen();
	auto& renderer = static_cast<SoftRenderer&>(the<Renderer>());
	drawFrame(renderer);
	for (auto _ : state) {
		renderer.forgetLast();
		drawFrame(renderer);
	}
}
BENCHMARK(frame)->Unit(benchmark::kMillisecond);

/// The same frame again, as on a screen where nothing moves.
void stillFrame(benchmark::State& state) {
	Singletons program;
	buildScreen();
	drawFrame(the<Renderer>());
	for (auto _ : state) drawFrame(the<Renderer>());
}
BENCHMARK(stillFrame)->Unit(benchmark::kMillisecond);

/// The same rectangles, each by a plain SDL call: what the frame is measured against.
void frameByPlainCalls(benchmark::State& state) {
	Singletons program;
	auto& recorder = static_cast<Recorder&>(program.put<Renderer>(std::make_unique<Recorder>()));
	buildScreen();
	drawFrame(recorder);
	for (auto _ : state) recorder.replay();
	state.counters["calls"] = static_cast<double>(recorder.calls.size());
}
BENCHMARK(frameByPlainCalls)->Unit(benchmark::kMillisecond);

void rowsBuilt(benchmark::State& state) {
	Singletons program;
	the<Files>().setSearchPaths({"res"});
	for (auto _ : state) {
		List list;
		buildRows(list);
	}
}
BENCHMARK(rowsBuilt)->Unit(benchmark::kMillisecond);

/// A text set anew and drawn, without the drawing of its pixels.
void countdownChanged(benchmark::State& state) {
	Singletons program;
	auto& recorder = program.put<Renderer>(std::make_unique<Recorder>());
	Label countdown("", 24);
	countdown.setOutline(2);
	int seconds = 0;
	for (auto _ : state) {
		++seconds;
		countdown.setText(fmt::format("剩余时间 {:02}:{:02}", seconds / 60 % 60, seconds % 60));
		recorder.begin({});
		countdown.draw(recorder, {});
	}
}
BENCHMARK(countdownChanged);

/// What the main thread does until a new screen shows, frame by frame.
void firstPicture(benchmark::State& state) {
	for (auto _ : state) {
		Singletons program;
		auto& pictures = the<Pictures>();
		pictures.workBeside();
		buildScreen();
		auto& renderer = the<Renderer>();
		while (true) {
			renderer.begin({0, 0, 0});
			pictures.update();
			the<Stage>().draw(renderer);
			if (!pictures.worthWaiting()) break;
			state.PauseTiming();
			std::this_thread::sleep_for(std::chrono::duration<double>(Stage::stepLength));
			state.ResumeTiming();
		}
		renderer.end();
	}
}
BENCHMARK(firstPicture)->Unit(benchmark::kMillisecond);

} // namespace
