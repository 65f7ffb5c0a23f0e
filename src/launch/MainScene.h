#pragma once

#include "core/engine.h"
#include "engine/scene/Node.h"
#include "engine/scene/Picture.h"

#include <string>

namespace mirevale {

/// The background of everything, with the logo, light and clouds of the start screen. Reached as the<MainScene>().
class MainScene {
public:
	MainScene();

	/// Shows another background: "main" is the start screen, "scene1" the game, "scene2" and "scene4" other screens of
	/// the login.
	void changeScene(const std::string& name);
	const std::string& scene() const { return shown; }
	/// The background picture, on which the start screen puts its fireworks.
	Picture& background() { return *bg; }
	/// Takes away the light and the clouds until "main" is shown anew.
	void stopActions();
	/// Shakes the whole screen.
	void shake(float amplitude);

private:
	/// Adds the logo, the light and the clouds.
	void decorate();

	std::string shown;
	Ref<Picture> bg, logo, shine, cloud;
};

} // namespace mirevale
