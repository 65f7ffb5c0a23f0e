#include "engine/platform/Program.h"

#include "engine/audio/sdl/SdlAudio.h"
#include "engine/base/Clock.h"
#include "engine/base/Errors.h"
#include "engine/base/Log.h"
#include "engine/base/Loop.h"
#include "engine/base/Random.h"
#include "engine/base/StepWatch.h"
#include "engine/files/Files.h"
#include "engine/graphics/Pictures.h"
#include "engine/graphics/soft/SoftRenderer.h"
#include "engine/platform/Browser.h"
#include "engine/platform/sdl/SdlWindow.h"
#include "engine/scene/Stage.h"

#include <chrono>
#include <thread>

#ifdef __GLIBC__
#include <malloc.h>
#endif

namespace engine {

Program::Program(const Options& options) {
#ifdef __GLIBC__
	// Large pictures come and go: their memory goes back to the system at once and leaves no gaps.
	mallopt(M_MMAP_THRESHOLD, 512 * 1024);
	// Threads that paint pictures needn't keep memory of their own.
	mallopt(M_ARENA_MAX, 1);
#endif
	if (!options.writableFolder.empty()) the<Files>().setWritableFolder(options.writableFolder);
	the<Clock>().setSource(options.clock);
	if (options.seed) the<Random>().seed(*options.seed);
	the<Loop>();
	if (!options.headless) {
		window = std::make_unique<SdlWindow>(options.window);
		singletons.put<Audio>(std::make_unique<SdlAudio>());
		the<Pictures>().workBeside();
		return;
	}
	if (options.window.width > 0 && options.window.height > 0)
		singletons.put<Renderer>(std::make_unique<SoftRenderer>(options.window.width, options.window.height));
	the<Browser>().setOpener([](const std::string& address) {
		log("Without a window nobody sees {}", address.substr(0, address.find('?')));
	});
}

Program::~Program() {
	// They may still need the window.
	singletons.clear();
}

void Program::run(double seconds) {
	using namespace std::chrono;
	const auto start = steady_clock::now();
	auto passed = [start] { return duration<double>(steady_clock::now() - start).count(); };
	double last = 0;
	while (!the<Loop>().ended() && (seconds <= 0 || last < seconds)) {
		double now = passed();
		turn(now - std::exchange(last, now));
		draw();
		// Frames stand on a fixed grid, so that each gets its step; after a long one, the missed places stay empty.
		double next = std::ceil(passed() / Stage::stepLength) * Stage::stepLength;
		std::this_thread::sleep_until(start + duration<double>(next));
	}
}

void Program::turn(double seconds) {
	the<StepWatch>().next();
	auto& errors = the<Errors>();
	if (window) {
		errors.guard([&] { window->update(); });
		the<Audio>().mute(!window->visible());
	}
	errors.guard([&] {
		StepWatch::Work work("stage");
		the<Stage>().pass(seconds);
	});
	StepWatch::Work work("loop");
	the<Loop>().turn();
}

void Program::draw() {
	if ((window && !window->visible()) || !the<Stage>().takeUnseen()) return;
	the<Errors>().guard([] {
		StepWatch::Work work("draw");
		auto& renderer = the<Renderer>();
		auto& pictures = the<Pictures>();
		renderer.begin({0, 0, 0, 255});
		pictures.update();
		the<Stage>().draw(renderer);
		if (pictures.worthWaiting()) return;
		StepWatch::Work end("show");
		renderer.end();
	});
}

} // namespace engine
