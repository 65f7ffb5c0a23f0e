#pragma once

#include "engine/scene/Picture.h"
#include "modules/games/maze/MazeMapVo.h"
#include "ui/PopupView.h"

namespace mirevale::maze {

/// The guardian at the end of the maze: the player throws the charm, by hand or with the button, and catches it.
class MazeMapPlayView : public PopupView {
public:
	MazeMapPlayView();

	void setInfo(const BossCatch& newCatch);
	void onEnter() override;
	void onExit() override;

private:
	void drag(TouchPhase phase, const Touch& touch);
	void playFigerAnim();
	void throwCharm();
	/// Rings close around the guardian, and the charm takes it in.
	void catchPetAnim();
	/// The charm bounces until it lies still.
	void catchFinishAnim();
	void catchResultAnim();

	BossCatch info;
	/// From the throw on nothing can be changed.
	bool touchProtect = false;
	Vec2 beginPos;
	/// What belongs to the running scene.
	Ref<Node> stage;
};

} // namespace mirevale::maze
