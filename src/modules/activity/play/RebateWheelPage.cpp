#include "modules/activity/play/RebateWheelPage.h"

#include "common/Alert.h"
#include "common/tell.h"
#include "core/Edition.h"
#include "engine/base/Random.h"
#include "modules/activity/play/RebateResult.h"
#include "modules/activity/play/playWords.h"

namespace mirevale::activity {

namespace {
/// The place of the 0, where unknown multipliers stand too.
constexpr size_t nothing = 3;
} // namespace

void RebateWheelPage::Rebate::read(engine::MessageReader& message) {
	constexpr int tenths = 10;
	int number = 0, sign = 0;
	std::tie(number, spins, price, sign, seconds) = message.read<"ccici">();
	multiplier = number % tenths == 0 ? std::to_string(number / tenths)
	                                  : fmt::format("{}.{}", number / tenths, std::abs(number % tenths));
	free = sign != 0;
}

RebateWheelPage::RebateWheelPage()
    : PlayPage("activity/play/rebateWheel.xml", 30380)
    , wheel(find<bag::PrizeWheel>("wheel")) {
	help = "rollBack";
	const std::string& kind = the<Edition>().MIREVALE_SDK_TYPE;
	multipliers = kind == "ios_qup" || kind == "ios_kvna"
	                  ? std::vector<std::string>{"1.5", "2", "2.5", "0", "0.5", "1"}
	                  : std::vector<std::string>{"2", "2.2", "3", "0", "1.2", "1.6"};
	wheel->showWords(multipliers);
	wheel->onPress([this] { press(); });
	shows<Rebate>([this](const Rebate& told) {
		model = told;
		update();
	});
	answers(30381, [this] { turned = succeeded(message().read<"c">()); });
}

void RebateWheelPage::onExit() {
	PlayPage::onExit();
	wheel->stop();
	root->stopActions();
	showing = turned = false;
}

size_t RebateWheelPage::placeOf(const std::string& multiplier) const {
	auto found = std::ranges::find(multipliers, multiplier);
	return found == multipliers.end() ? nothing : static_cast<size_t>(found - multipliers.begin());
}

void RebateWheelPage::update() {
	showTime(model.seconds);
	setText("spins", std::to_string(model.spins));
	setText("price", std::to_string(model.price));
	find("tip")->setVisible(model.price > 0);
	if (std::exchange(turned, false)) return turn();
	if (showing) return;
	setText("multiplier", model.multiplier + "倍");
	wheel->pointAt(placeOf(model.multiplier));
}

void RebateWheelPage::press() {
	if (isBusy()) return tell(playWords["spinning"]);
	if (!seen.areKnown()) return;
	if (model.spins <= 0) return tell(playWords["noRebates"]);
	if (model.free || model.price <= 0) return start();
	Alert::getInstance().showAlert(
	    {.content = formatText(playWords["spinAgain"], model.price), .title = "提  示", .confirm = [this] {
		     if (isShown()) start();
	     }});
}

void RebateWheelPage::start() {
	if (!isBusy()) order<"">(30381);
}

void RebateWheelPage::turn() {
	showing = true;
	constexpr int often = 10, teases = 3;
	if (the<Random>().between(1, often) <= teases) return wheel->spinTo(nothing, [this] { turn(); });
	wheel->spinTo(placeOf(model.multiplier), [this] {
		setText("multiplier", model.multiplier + "倍");
		root->after(0.3, [this] {
			showing = false;
			open<RebateResult>(model.multiplier);
		});
	});
}

} // namespace mirevale::activity
