/*
 * Shows the background picture and, for "main", the logo and two endless animations over it.
 * changeScene is the way in: decorate creates only what is missing, so asking for "main" again
 * doesn't restart anything, and other scenes remove all three. shake moves the whole screen and
 * the background against each other.
 */
#include "launch/MainScene.h"

#include "core/Edition.h"
#include "core/display.h"
#include "engine/scene/Stage.h"

namespace mirevale {

MainScene::MainScene()
    : bg(make<Picture>()) {
	bg->setAnchor({0, 0});
	bg->setSize(Stage::designSize);
	the<Display>().BG_GROUP->add(bg, 1);
	changeScene("main");
}

void MainScene::changeScene(const std::string& name) {
	if (name == "main")
		decorate();
	else {
		stopActions();
		if (logo) logo->remove();
		logo = nullptr;
	}
	shown = name == "main" && the<Edition>().MIREVALE_EXAMINE ? "scene4" : name;
	bg->setPath("scene/res/" + shown + ".jpg");
}

void MainScene::decorate() {
	auto& screen = the<Stage>().root();
	if (!logo) {
		logo = make<Picture>(the<Edition>().MIREVALE_SDK_TYPE == "appstore" ? "icon/logo_2050.png" : "icon/logo.png");
		logo->setPosition(320, 920);
		screen.add(logo, 4);
	}
	if (!shine) {
		shine = make<Picture>("login/newres/shine.png");
		shine->setAdditive(true);
		shine->setAnchor({0.5f, 1});
		shine->setPosition(-20, 1136);
		shine->setOpacity(0);
		screen.add(shine, 3);
		// The turns add up to 720 degrees, two full circles, and the opacity ends at 0 as it
		// began, so each round starts like the first.
		shine->run(forever(sequence(together(fadeIn(0.3), rotateBy(0, 240)), rotateBy(1.5, 60),
		                            together(rotateBy(2.25, 90), fadeOut(0.5)), delay(0.5), rotateBy(0, 330))));
	}
	if (!cloud) {
		constexpr Vec2 start{-260, 1000};
		cloud = make<Picture>("login/newres/cloud.png");
		cloud->setPosition(start);
		screen.add(cloud, 3);
		cloud->run(forever(
		    sequence(together(fadeOut(10), moveTo(12, {900, 1000})), delay(3), together(moveTo(0, start), fadeIn(0)))));
	}
}

void MainScene::stopActions() {
	for (auto* decoration : {&shine, &cloud}) {
		if (*decoration) (*decoration)->remove();
		*decoration = nullptr;
	}
}

void MainScene::shake(float amplitude) {
	// The targets are fixed places, not steps, and end at {0, 0}. With amplitude 10 the screen
	// first goes to {20, 15} and the background to {-20, -15}; the whole shake takes 0.23 seconds.
	auto moves = [](float a) {
		return sequence(moveTo(0.06, {2 * a, 1.5f * a}), moveTo(0.06, {-a, -1.5f * a}), moveTo(0.04, {a, 0.5f * a}),
		                moveTo(0.04, {-2 * a, -a}), moveTo(0.03, {0, 0}));
	};
	auto& screen = the<Stage>().root();
	// A shake that still runs would pull the nodes towards its own targets.
	for (Node* node : {&screen, static_cast<Node*>(bg.get())}) node->stopActions();
	screen.run(moves(amplitude));
	// The background stays where it is, so that it fills the edges.
	bg->run(moves(-amplitude));
}

} // namespace mirevale
