/*
 * Builds the ground, the town and the bars as one tree, rehearses it and returns it as an untyped
 * handle that owns it all.
 */
#include "modules/home/town/prepareHome.h"

#include "engine/scene/Picture.h"
#include "engine/scene/rehearse.h"
#include "engine/ui/Layouts.h"
#include "modules/home/town/TownScenery.h"

namespace mirevale::town {

Ref<void> prepareHome() {
	struct Home {
		Ref<Node> screen = make<Node>(), town = loadLayout("town/mainUI.xml");
		// Declared after town, since members are built in order and this one needs the loaded
		// layout.
		TownScenery scenery{*town};
	};
	auto home = make<Home>();
	auto ground = make<Picture>("scene/res/scene2.jpg");
	ground->setPosition(320, 568);
	home->screen->add(ground);
	home->screen->add(home->town);
	for (auto bar : {"menu/menu.xml", "menuTitle/menuTitle.xml"}) home->screen->add(loadLayout(bar));
	rehearse(*home->screen);
	return home;
}

} // namespace mirevale::town
