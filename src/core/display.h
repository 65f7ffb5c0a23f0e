#pragma once

#include "core/engine.h"
#include "engine/scene/Node.h"

namespace mirevale {

/// The seven layers of the screen, from the background to what lies above everything. Reached as the<Display>().
class Display {
public:
	static constexpr float default_width = 640, default_height = 1136;

	/// Makes the layers and puts them on the screen.
	Display();
	~Display();

	Ref<Node> BG_GROUP;    ///< The background picture.
	Ref<Node> FORE_GROUP;  ///< In front of the background.
	Ref<Node> AIR_GROUP;   ///< Battles and effects.
	Ref<Node> UI_GROUP;    ///< Full-screen features.
	Ref<Node> MENU_GROUP;  ///< The bottom tab bar and what must stay above the features.
	Ref<Node> UI_UP_GROUP; ///< Pop-ups.
	Ref<Node> TOP_GROUP;   ///< Alerts, toasts and the busy overlay.
};

} // namespace mirevale
