#pragma once

#include "core/display.h"
#include "engine/files/Files.h"
#include "engine/scene/Stage.h"
#include "launch/GameContrl.h"
#include "launch/MainScene.h"
#include "modules/widgets.h"
#include "painting/PicturePainter.h"
#include "ui/layoutWidgets.h"

/// Starts a client with its kernel and its features but without a login, to try single pieces on its empty screen.
inline void startPieces() {
	using namespace mirevale;
	the<Files>().addSearchPath("src");
	the<Files>().addSearchPath("res");
	PicturePainter::install();
	addLayoutWidgets();
	addFeatureWidgets();
	the<MainScene>().changeScene("scene2");
	the<GameContrl>();
}
