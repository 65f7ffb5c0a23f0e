#include "modules/activities/activity/play/SpinningWheelPage.h"

#include "engine/ui/CheckBox.h"

namespace mirevale::activity {

void SpinningWheelPage::Wheel::read(engine::MessageReader& message) {
	std::tie(spins, price, seconds) = message.read<"hii">();
	for (auto [index, type, num] : message.list<"hii">()) prizes.push_back({index, {type, num}});
}

SpinningWheelPage::SpinningWheelPage()
    : ActivityPage("activity/play/spinningWheel.xml")
    , draw(find<PrizeWheel>("wheel")) {
	draw.wheel->onPress([this] { spin(1); });
	onTap("tenBtn", [this] { spin(std::min(wheel.orEmpty().spins, 10)); });
	find<CheckBox>("skip")->onChange([this](bool skips) { draw.wheel->setSkips(skips); });
	shows(wheel, [this](const Wheel& now) {
		draw.show(now.prizes);
		setText("spins", std::to_string(now.spins));
		setText("line", fmt::format("每消费{}钻石，就能多转一次", now.price));
		showTime(now.seconds);
	});
}

void SpinningWheelPage::onEnter() {
	ActivityPage::onEnter();
	draw.wheel->pointAt(0);
}

void SpinningWheelPage::onExit() {
	ActivityPage::onExit();
	draw.stop();
}

void SpinningWheelPage::spin(int times) {
	if (draw.wheel->turning()) return;
	wheel.order({.message = MessageWriter(30021).write<"c">(times),
	             .alone = true,
	             .answered = [this](MessageReader& answer) { draw.drawn<"h">(answer, wheel, isShown()); }});
}

} // namespace mirevale::activity
