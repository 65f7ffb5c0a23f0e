#pragma once

#include "engine/base/Geometry.h"
#include "engine/platform/Window.h"

#include <memory>
#include <vector>

struct SDL_Window;
union SDL_Event;

namespace engine {

class SoftRenderer;
struct PixelArea;
struct PixelRect;

/// A window of the desktop, with mouse, touch screen, keyboard and input methods.
class SdlWindow final : public Window {
public:
	/// Throws std::runtime_error when there is no display.
	explicit SdlWindow(const Options& options);
	~SdlWindow() override;

	void update() override;
	bool visible() const override;

private:
	void show(const PixelArea& picture, const std::vector<PixelRect>& changed);
	/// Gives the pictures as many pixels as the game has in the window, or a share of them if it is very large.
	void matchSize();
	void setIcon(const std::string& file);
	void handle(const SDL_Event& event);
	void handleWindow(int event);
	void keyDown(int key, bool control);
	/// Starts and ends text input as the stage's focus comes and goes, and keeps the input method's list beside it.
	void followFocus();
	/// From the window's pixels to the stage.
	Vec2 toStage(float x, float y) const;

	std::unique_ptr<SDL_Window, void (*)(SDL_Window*)> window;
	/// Belongs to the program's singletons.
	SoftRenderer* renderer = nullptr;
	/// The time of the last change of size that pictures don't match yet, in milliseconds; 0 for none.
	uint64_t resizedAt = 0;
	bool typing = false;
	Rect typingArea;
};

} // namespace engine
