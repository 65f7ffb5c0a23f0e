#include "engine/platform/sdl/SdlWindow.h"

#include "engine/base/Errors.h"
#include "engine/base/Log.h"
#include "engine/base/Loop.h"
#include "engine/base/Singletons.h"
#include "engine/files/Files.h"
#include "engine/graphics/Pictures.h"
#include "engine/graphics/soft/SoftRenderer.h"
#include "engine/scene/PressedKey.h"
#include "engine/scene/Stage.h"

#include <SDL.h>
#include <csignal>
#include <stdexcept>

namespace engine {

namespace {

constexpr int mouse = 0;

/// Without a display SDL takes a driver that shows nothing.
bool hasDisplay() {
	std::string_view driver = SDL_GetCurrentVideoDriver();
	return driver != "offscreen" && driver != "dummy" && driver != "evdev";
}

/// The largest window in the shape of the stage that leaves room for its title bar.
Size fittingSize() {
	SDL_Rect desktop{0, 0, 0, 0};
	if (SDL_GetDisplayUsableBounds(0, &desktop) != 0) return designSize;
	float factor = std::min(0.92f * static_cast<float>(desktop.h) / designSize.height,
	                        static_cast<float>(desktop.w) / designSize.width);
	return designSize * factor;
}

std::optional<PressedKey> keyOf(SDL_Keycode code) {
	switch (code) {
	case SDLK_BACKSPACE:
		return Backspace;
	case SDLK_TAB:
		return Tab;
	case SDLK_RETURN:
	case SDLK_KP_ENTER:
		return Return;
	case SDLK_ESCAPE:
		return Escape;
	case SDLK_DELETE:
		return Delete;
	case SDLK_LEFT:
		return Left;
	case SDLK_RIGHT:
		return Right;
	case SDLK_UP:
		return Up;
	case SDLK_DOWN:
		return Down;
	case SDLK_HOME:
		return Home;
	case SDLK_END:
		return End;
	default:
		return std::nullopt;
	}
}

/// The part of a window that shows the game: all of it in the shape of a phone, else the largest such part, in the
/// middle.
SDL_Rect gamePart(int width, int height) {
	const int across = std::clamp(height * 2 / 3, 1, width), down = std::clamp(width * 21 / 9, 1, height);
	return {(width - across) / 2, (height - down) / 2, across, down};
}

/// The same in the points that the mouse is told in.
SDL_Rect gamePart(SDL_Window* window) {
	int width = 0, height = 0;
	SDL_GetWindowSize(window, &width, &height);
	return gamePart(width, height);
}

/// How many pixels of the window, across and down, show one of the picture. More than some four million in all would
/// cost time that the game doesn't have, and are too small to be told apart.
int stretchOf(const SDL_Rect& game) {
	constexpr int64_t most = 4'000'000;
	int stretch = 1;
	while (int64_t{game.w} * game.h > most * stretch * stretch) ++stretch;
	return stretch;
}

/// How many pixels of a picture it takes to fill a side of the window.
int needed(int side, int stretch) { return (side + stretch - 1) / stretch; }

/// Copies a part of a picture to its place in the game's part of the window, which is returned.
SDL_Rect copy(const PixelArea& picture, const PixelRect& part, SDL_Surface& surface, const SDL_Rect& game,
              int stretch) {
	const int left = part.left * stretch, top = part.top * stretch;
	const SDL_Rect place{game.x + left, game.y + top, std::min(part.right * stretch, game.w) - left,
	                     std::min(part.bottom * stretch, game.h) - top};
	const int pixel = surface.format->BytesPerPixel;
	auto* to = static_cast<uint8_t*>(surface.pixels) + static_cast<ptrdiff_t>(place.y) * surface.pitch +
	           static_cast<ptrdiff_t>(place.x) * pixel;
	auto convert = [&](const uint32_t* from, int rows) {
		SDL_ConvertPixels(place.w, rows, SDL_PIXELFORMAT_RGB888, from, picture.width * 4, surface.format->format, to,
		                  surface.pitch);
	};
	if (stretch == 1) {
		convert(picture.row(part.top) + part.left, place.h);
		return place;
	}
	std::vector<uint32_t> stretched(static_cast<size_t>(place.w));
	for (int y = 0; y < place.h; ++y, to += surface.pitch) {
		if (y % stretch > 0) {
			std::memcpy(to, to - surface.pitch, static_cast<size_t>(place.w * pixel));
			continue;
		}
		const uint32_t* from = picture.row(part.top + y / stretch) + part.left;
		for (int x = 0; x < place.w; ++x) stretched[static_cast<size_t>(x)] = from[x / stretch];
		convert(stretched.data(), 1);
	}
	return place;
}

} // namespace

SdlWindow::SdlWindow(const Options& options)
    : window(nullptr, SDL_DestroyWindow) {
	SDL_SetHint(SDL_HINT_TOUCH_MOUSE_EVENTS, "0");
	// The click that brings the window to the front does what it points at.
	SDL_SetHint(SDL_HINT_MOUSE_FOCUS_CLICKTHROUGH, "1");
	SDL_SetHint(SDL_HINT_VIDEO_ALLOW_SCREENSAVER, "1");
	SDL_SetHint(SDL_HINT_IME_SHOW_UI, "1");
	SDL_SetHint(SDL_HINT_IME_SUPPORT_EXTENDED_TEXT, "1");
	if (SDL_InitSubSystem(SDL_INIT_VIDEO) != 0 || !hasDisplay()) {
		SDL_QuitSubSystem(SDL_INIT_VIDEO);
		throw std::runtime_error("There is no display to open a window on.");
	}

	Size size{static_cast<float>(options.width), static_cast<float>(options.height)};
	if (options.width <= 0 || options.height <= 0) size = fittingSize();
	window.reset(SDL_CreateWindow(options.title.c_str(), SDL_WINDOWPOS_CENTERED, SDL_WINDOWPOS_CENTERED,
	                              static_cast<int>(size.width), static_cast<int>(size.height),
	                              SDL_WINDOW_RESIZABLE | SDL_WINDOW_ALLOW_HIGHDPI));
	// X takes our pixels as they are, which costs far less than the way through OpenGL; Wayland knows only that one.
	if (SDL_GetCurrentVideoDriver() == std::string_view("x11")) SDL_SetHint(SDL_HINT_FRAMEBUFFER_ACCELERATION, "0");
	if (!window || !SDL_GetWindowSurface(window.get())) {
		std::string reason = SDL_GetError();
		window.reset();
		SDL_QuitSubSystem(SDL_INIT_VIDEO);
		throw std::runtime_error("Cannot open a window: " + reason);
	}
	auto shown = [this](const PixelArea& picture, const std::vector<PixelRect>& changed) { show(picture, changed); };
	renderer =
	    &static_cast<SoftRenderer&>(Singletons::current().put<Renderer>(std::make_unique<SoftRenderer>(1, 1, shown)));
	matchSize();
	const Size least = designSize * 0.4f;
	SDL_SetWindowMinimumSize(window.get(), static_cast<int>(least.width), static_cast<int>(least.height));
	if (!options.icon.empty()) setIcon(options.icon);
	// On a desktop it is on from the start.
	SDL_StopTextInput();
	// Closing the terminal closes the window, unless the program was started to outlive it.
	if (std::signal(SIGHUP, [](int) { std::raise(SIGTERM); }) == SIG_IGN) std::signal(SIGHUP, SIG_IGN);
}

void SdlWindow::matchSize() {
	SDL_Surface* surface = SDL_GetWindowSurface(window.get());
	if (!surface) return;
	SDL_FillRect(surface, nullptr, 0);
	const SDL_Rect game = gamePart(surface->w, surface->h);
	const int stretch = stretchOf(game);
	renderer->setSize(needed(game.w, stretch), needed(game.h, stretch));
}

void SdlWindow::show(const PixelArea& picture, const std::vector<PixelRect>& changed) {
	SDL_Surface* surface = SDL_GetWindowSurface(window.get());
	// It has just got another size, which the next picture will have too.
	const SDL_Rect game = surface ? gamePart(surface->w, surface->h) : SDL_Rect{};
	const int stretch = stretchOf(game);
	if (needed(game.w, stretch) != picture.width || needed(game.h, stretch) != picture.height) return matchSize();
	std::vector<SDL_Rect> areas;
	for (const PixelRect& part : changed) areas.push_back(copy(picture, part, *surface, game, stretch));
	// With a whole picture comes the black beside it.
	if (changed.front() == PixelRect{0, 0, picture.width, picture.height}) areas = {{0, 0, surface->w, surface->h}};
	SDL_UpdateWindowSurfaceRects(window.get(), areas.data(), static_cast<int>(areas.size()));
}

SdlWindow::~SdlWindow() {
	window.reset();
	SDL_QuitSubSystem(SDL_INIT_VIDEO);
}

void SdlWindow::setIcon(const std::string& file) {
	auto content = Files::readFile(the<Files>().root() / file);
	auto image = content ? Image::decode(*content) : std::nullopt;
	if (!image) return log("The window has no icon: {}", file);
	SDL_Surface* surface = SDL_CreateRGBSurfaceWithFormatFrom(image->data(), image->width(), image->height(), 32,
	                                                          image->width() * 4, SDL_PIXELFORMAT_RGBA32);
	SDL_SetWindowIcon(window.get(), surface);
	SDL_FreeSurface(surface);
}

void SdlWindow::update() {
	followFocus();
	SDL_Event event;
	while (SDL_PollEvent(&event)) the<Errors>().guard([&] { handle(event); });
	// Drawings are made anew only when the size has settled.
	constexpr uint64_t settled = 300;
	if (resizedAt > 0 && SDL_GetTicks64() - resizedAt > settled) {
		resizedAt = 0;
		the<Pictures>().matchSharpness();
	}
}

void SdlWindow::handle(const SDL_Event& event) {
	auto& stage = the<Stage>();
	auto finger = [&] { return 1 + static_cast<int>(event.tfinger.fingerId & 0xffff); };
	auto fingerPoint = [&] {
		int width = 0, height = 0;
		SDL_GetWindowSize(window.get(), &width, &height);
		return toStage(event.tfinger.x * static_cast<float>(width), event.tfinger.y * static_cast<float>(height));
	};
	auto point = [&](int x, int y) { return toStage(static_cast<float>(x), static_cast<float>(y)); };

	switch (event.type) {
	case SDL_QUIT:
		return the<Loop>().quit();
	case SDL_MOUSEBUTTONDOWN:
		if (event.button.button == SDL_BUTTON_LEFT) stage.touchDown(mouse, point(event.button.x, event.button.y));
		return;
	case SDL_MOUSEMOTION:
		return stage.touchMove(mouse, point(event.motion.x, event.motion.y));
	case SDL_MOUSEBUTTONUP:
		if (event.button.button == SDL_BUTTON_LEFT) stage.touchUp(mouse, point(event.button.x, event.button.y));
		return;
	case SDL_MOUSEWHEEL:
		return stage.wheel(point(event.wheel.mouseX, event.wheel.mouseY), {event.wheel.preciseX, event.wheel.preciseY});
	case SDL_FINGERDOWN:
		return stage.touchDown(finger(), fingerPoint());
	case SDL_FINGERMOTION:
		return stage.touchMove(finger(), fingerPoint());
	case SDL_FINGERUP:
		return stage.touchUp(finger(), fingerPoint());
	case SDL_KEYDOWN:
		return keyDown(event.key.keysym.sym, (event.key.keysym.mod & KMOD_CTRL) != 0);
	case SDL_WINDOWEVENT:
		return handleWindow(event.window.event);
	case SDL_TEXTINPUT:
		stage.compose("");
		return stage.type(event.text.text);
	case SDL_TEXTEDITING:
		return stage.compose(event.edit.text);
	case SDL_TEXTEDITING_EXT: {
		std::unique_ptr<char, void (*)(void*)> text(event.editExt.text, SDL_free);
		return stage.compose(text.get());
	}
	default:
		return;
	}
}

void SdlWindow::handleWindow(int event) {
	switch (event) {
	case SDL_WINDOWEVENT_SIZE_CHANGED:
		resizedAt = SDL_GetTicks64();
		typingArea = {};
		return matchSize();
	case SDL_WINDOWEVENT_EXPOSED:
		return renderer->forgetLast();
	case SDL_WINDOWEVENT_FOCUS_LOST:
		// Nobody tells when a finger or button is lifted over another window.
		return the<Stage>().touchesLost();
	default:
		return;
	}
}

bool SdlWindow::visible() const {
	return (SDL_GetWindowFlags(window.get()) & (SDL_WINDOW_HIDDEN | SDL_WINDOW_MINIMIZED)) == 0;
}

void SdlWindow::keyDown(int key, bool control) {
	if (control && key == SDLK_v) {
		std::unique_ptr<char, void (*)(void*)> text(SDL_GetClipboardText(), SDL_free);
		the<Stage>().type(text.get());
	} else if (control && key == SDLK_a) {
		the<Stage>().pressKey(SelectAll);
	} else if (auto known = keyOf(key)) {
		the<Stage>().pressKey(*known);
	}
}

void SdlWindow::followFocus() {
	Ref<Node> focus = the<Stage>().focus();
	if (typing != (focus != nullptr)) {
		typing = !typing;
		if (typing)
			SDL_StartTextInput();
		else
			SDL_StopTextInput();
		typingArea = {};
	}
	if (!focus) return;
	Rect area = focus->toScreen().bounds({0, 0, focus->size().width, focus->size().height});
	if (area == typingArea) return;
	typingArea = area;
	const SDL_Rect game = gamePart(window.get());
	float across = static_cast<float>(game.w) / designSize.width, down = static_cast<float>(game.h) / designSize.height;
	SDL_Rect pixels{game.x + static_cast<int>(area.x * across),
	                game.y + static_cast<int>((designSize.height - area.top()) * down),
	                static_cast<int>(area.width * across), static_cast<int>(area.height * down)};
	SDL_SetTextInputRect(&pixels);
}

Vec2 SdlWindow::toStage(float x, float y) const {
	const SDL_Rect game = gamePart(window.get());
	return {(x - static_cast<float>(game.x)) / static_cast<float>(game.w) * designSize.width,
	        (1 - (y - static_cast<float>(game.y)) / static_cast<float>(game.h)) * designSize.height};
}

} // namespace engine
