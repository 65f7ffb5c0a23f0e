#include "modules/social/chat/FrameStatistics.h"

#include "engine/base/Clock.h"

namespace mirevale::chat {

FrameStatistics::FrameStatistics()
    : Label("...", 20, {253, 255, 117})
    , last(the<Clock>().steady()) {
	setOutline(2);
	setAnchor({0, 0});
	setPosition(8, 8);
	every(1, [this] { tell(); });
}

void FrameStatistics::draw(engine::Renderer& renderer, const engine::DrawState& state) {
	Label::draw(renderer, state);
	const double now = the<Clock>().steady();
	longest = std::max(longest, now - std::exchange(last, now));
	++frames;
}

void FrameStatistics::tell() {
	setText(fmt::format("{} / s  {:.0f} ms", std::exchange(frames, 0), 1000 * std::exchange(longest, 0)));
}

} // namespace mirevale::chat
