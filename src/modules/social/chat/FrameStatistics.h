#pragma once

#include "core/engine.h"
#include "engine/scene/Label.h"

namespace mirevale::chat {

/// Shows in a corner how many pictures a second the client draws, and how long the longest wait for one was.
class FrameStatistics : public Label {
public:
	FrameStatistics();
	void draw(engine::Renderer& renderer, const engine::DrawState& state) override;

private:
	void tell();

	int frames = 0;
	double last = 0, longest = 0;
};

} // namespace mirevale::chat
