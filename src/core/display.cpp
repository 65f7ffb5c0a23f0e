/*
 * Builds the layers as named nodes of the design size under the stage's root. The numbers set
 * their order from back to front; 2 and 5 are not taken by a layer here.
 */
#include "core/display.h"

#include "engine/scene/Stage.h"

namespace mirevale {

Display::Display() {
	auto layer = [](const char* name, int z) {
		auto node = make<Node>();
		node->setName(name);
		node->setSize(Stage::designSize);
		the<Stage>().root().add(node, z);
		return node;
	};
	BG_GROUP = layer("BG_GROUP", 1);
	FORE_GROUP = layer("FORE_GROUP", 3);
	AIR_GROUP = layer("AIR_GROUP", 4);
	UI_GROUP = layer("UI_GROUP", 6);
	MENU_GROUP = layer("MENU_GROUP", 7);
	UI_UP_GROUP = layer("UI_UP_GROUP", 8);
	TOP_GROUP = layer("TOP_GROUP", 9);
}

Display::~Display() = default;

} // namespace mirevale
