#pragma once

#include "modules/social/worship/WorshipVo.h"
#include "ui/RichLabel.h"

#include <deque>
#include <vector>

namespace mirevale::worship {

/// Has lines fly through a part of the screen from right to left, one a second, over and over.
class Barrage {
public:
	/// Takes the node in which they fly; its height is shared by the lanes.
	explicit Barrage(Ref<Node> newSky);

	/// Takes other lines and starts with the first one.
	void show(std::vector<BarrageVo> newLines);
	/// Goes on, or rests without a line.
	void setOn(bool newOn);
	void stop();

private:
	void start();
	void next();

	Ref<Node> sky;
	std::vector<BarrageVo> lines;
	/// The oldest first.
	std::deque<Ref<RichLabel>> labels;
	size_t place = 0;
	int lane = -1;
	bool on = true;
};

} // namespace mirevale::worship
