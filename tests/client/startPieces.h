#pragma once

#include "common/PicturePainter.h"
#include "common/layoutWidgets.h"
#include "core/GameContrl.h"
#include "core/MainScene.h"
#include "core/display.h"
#include "engine/files/Files.h"
#include "engine/scene/Stage.h"
#include "modules/widgets.h"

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
