#include "ui/PowerCounter.h"

#include "engine/scene/Action.h"

#include <cstdlib>
#include <fmt/format.h>

namespace mirevale {

PowerCounter::PowerCounter()
    : figures(make<Label>("0")) {
	constexpr Size room{220, 40};
	setSize(room);
	setAnchor({0, 0.5f});
	figures->setFont("fnt/readyfont.fnt");
	figures->setScale(0.5f);
	figures->setAnchor({0, 0.5f});
	figures->setPosition(0, room.height / 2);
	add(figures);
}

void PowerCounter::show(int64_t power) {
	if (power == total) return;
	const int64_t change = power - shown;
	total = power;
	figures->stopActions();
	if (shown == 0) return setShown(power);

	fly(change);
	const int64_t step = std::max<int64_t>(1, std::abs(change) / 50) * (change > 0 ? 1 : -1);
	figures->every(0.02, [this, step] {
		const int64_t left = total - shown;
		setShown(std::abs(left) <= std::abs(step) ? total : shown + step);
		if (shown == total) figures->stopActions();
	});
}

void PowerCounter::reset() {
	figures->stopActions();
	shown = total = 0;
}

void PowerCounter::setShown(int64_t power) {
	shown = power;
	figures->setText(std::to_string(power));
}

void PowerCounter::fly(int64_t change) {
	auto text = make<Label>(fmt::format("{:+}", change));
	text->setFont(change > 0 ? "fonts/buff_12.fnt" : "fonts/buff_3.fnt");
	text->setPosition(100, 8);
	text->setScale(0);
	add(text);
	const Vec2 way{0, change > 0 ? 40.f : -40.f};
	text->run(sequence(together(moveBy(0.3, way), scaleTo(0.3, 0.6f)), delay(0.5),
	                   together(moveBy(0.4, way), fadeOut(0.4)), removeSelf()));
}

} // namespace mirevale
