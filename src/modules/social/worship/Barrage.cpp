#include "modules/social/worship/Barrage.h"

#include "engine/base/Random.h"
#include "modules/social/chat/ChatFormat.h"

namespace mirevale::worship {

namespace {
constexpr int lanes = 8;
constexpr size_t most = 6;
constexpr double flight = 5;

/// The palette's colour for a kind of line.
int colourOf(int kind) {
	constexpr int colours[] = {1, 17, 5};
	return kind >= 1 && kind <= std::ssize(colours) ? colours[kind - 1] : colours[0];
}
} // namespace

Barrage::Barrage(Ref<Node> newSky)
    : sky(std::move(newSky)) {}

void Barrage::show(std::vector<BarrageVo> newLines) {
	lines = std::move(newLines);
	if (on) start();
}

void Barrage::setOn(bool newOn) {
	on = newOn;
	on ? start() : stop();
}

void Barrage::stop() {
	sky->stopActions();
	for (const auto& label : labels) label->remove();
	labels.clear();
}

void Barrage::start() {
	stop();
	place = 0;
	sky->every(1, [this] { next(); });
}

void Barrage::next() {
	if (lines.empty()) return;
	const auto& line = lines[place++ % lines.size()];
	auto label =
	    make<RichLabel>(RichLabelParams{.text = chat::ChatFormat::formatExpression(line.content, colourOf(line.color)),
	                                    .fontSize = 25,
	                                    .autoExtend = true});
	// Two lines in a row never share a lane.
	const int chosen = the<Random>().between(0, lane < 0 ? lanes - 1 : lanes - 2);
	lane = lane >= 0 && chosen >= lane ? chosen + 1 : chosen;
	const float width = label->getLabelSize().width, room = sky->size().width;
	const float height = sky->size().height / lanes * (static_cast<float>(lane) + 0.5f);
	label->setPosition(room + width / 2, height);
	label->run(moveBy(flight, {-(room + width), 0}));
	sky->add(label);
	labels.push_back(std::move(label));
	if (labels.size() <= most) return;
	labels.front()->remove();
	labels.pop_front();
}

} // namespace mirevale::worship
