#pragma once

#include <string>

namespace engine {

/// The window that the program shows itself in. It puts in the renderer that draws into it, and hands everything that
/// the player does to the stage. Back ends derive from it.
class Window {
public:
	struct Options {
		std::string title;
		/// A picture file, by its path from the project's folder.
		std::string icon;
		/// In pixels; 0 makes it as high as the desktop allows, in the shape of the stage.
		int width = 0, height = 0;
	};

	virtual ~Window() = default;

	/// Hands on what the player did since the last time. Closing the window ends the program.
	virtual void update() = 0;
	/// Whether anything of it can be seen: not while it is minimised.
	virtual bool visible() const = 0;
};

} // namespace engine
