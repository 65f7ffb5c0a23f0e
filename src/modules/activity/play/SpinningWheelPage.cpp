#include "modules/activity/play/SpinningWheelPage.h"
#include "common/tell.h"
#include "engine/ui/CheckBox.h"
#include "language/Texts.h"

namespace mirevale::activity {

void SpinningWheelPage::Wheel::read(engine::MessageReader& message) {
	std::tie(spins, price, seconds) = message.read<"hii">();
	for (auto [index, type, num] : message.list<"hii">()) prizes.push_back({index, {type, num}});
}

SpinningWheelPage::SpinningWheelPage()
    : PlayPage("activity/play/spinningWheel.xml", 30020)
    , draw(find<bag::PrizeWheel>("wheel")) {
	draw.wheel->onPress([this] { spin(1); });
	onTap("tenBtn", [this] { spin(std::min(spins, 10)); });
	shows<Wheel>([this](const Wheel& told) { update(told); });
	answers(30021, [this] {
		paid();
		const auto sectors = message().list<"h">();
		draw.wheel->setSkips(find<CheckBox>("skip")->checked());
		draw.drawn(sectors);
	});
}

void SpinningWheelPage::onEnter() {
	PlayPage::onEnter();
	draw.wheel->pointAt(0);
}

void SpinningWheelPage::onExit() {
	PlayPage::onExit();
	draw.stop();
}

void SpinningWheelPage::update(const Wheel& told) {
	spins = told.spins;
	draw.show(told.prizes);
	setText("spins", std::to_string(spins));
	showTime(told.seconds);
}

void SpinningWheelPage::spin(int times) {
	if (draw.wheel->turning() || isOrdering()) return;
	if (spins <= 0) return tell(activity_lang["act3_text2"]);
	order<"c">(30021, times);
}

} // namespace mirevale::activity
