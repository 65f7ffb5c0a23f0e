#pragma once

#include "engine/base/Singletons.h"
#include "engine/platform/Window.h"

#include <cstdint>
#include <filesystem>
#include <functional>
#include <optional>

namespace engine {

/// One running program: the objects that exist once, the window, and the main loop. Several can run one after another
/// in one process. What the program does in its turns for others, and its end, are the<Loop>()'s.
class Program {
public:
	struct Options {
		/// Without a window the program draws into memory and is silent.
		bool headless = false;
		Window::Options window;
		/// Where settings and downloads are kept; the user's own folder when empty.
		std::filesystem::path writableFolder;
		/// The time, for the calendar and for durations, and the course of chance, when they are to be known.
		std::function<double()> clock;
		std::optional<uint64_t> seed;
	};

	/// Throws std::runtime_error when a window is wanted and there is no display.
	explicit Program(const Options& options);
	~Program();

	/// Turns and draws at the pace of real time until somebody quits, or for so many seconds.
	void run(double seconds = 0);
	/// One turn: hands on what the player did, lets time pass on the stage, and does what others put off.
	void turn(double seconds);
	/// Draws the stage and shows it, unless the window is hidden.
	void draw();

private:
	Singletons singletons;
	std::unique_ptr<Window> window;
};

} // namespace engine
