#include "modules/activities/activity/play/RebateWheelPage.h"

#include "core/Edition.h"
#include "engine/base/Random.h"
#include "modules/activities/activity/play/RebateResult.h"
#include "ui/Alert.h"
#include "ui/tell.h"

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
    : ActivityPage("activity/play/rebateWheel.xml")
    , wheel(find<PrizeWheel>("wheel")) {
	help = "rebateWheel";
	const std::string& kind = the<Edition>().MIREVALE_SDK_TYPE;
	multipliers = kind == "ios_qup" || kind == "ios_kvna"
	                  ? std::vector<std::string>{"1.5", "2", "2.5", "0", "0.5", "1"}
	                  : std::vector<std::string>{"2", "2.2", "3", "0", "1.2", "1.6"};
	wheel->showWords(multipliers);
	wheel->onPress([this] { press(); });
	shows(rebate, [this](const Rebate& now) { show(now); });
	keep(rebate.watch([this] { return drawn && !isShown(); },
	                  [this](const Rebate&) {
		                  drawn = false;
		                  tellUnseen();
	                  }));
}

void RebateWheelPage::onExit() {
	ActivityPage::onExit();
	wheel->stop();
	root->stopActions();
	if (std::exchange(showing, false)) tellUnseen();
}

void RebateWheelPage::tellUnseen() const {
	if (the<GameNet>().IsGameConnected()) tell(formatText(activity_lang["rebateWon"], rebate->multiplier));
}

size_t RebateWheelPage::placeOf(const std::string& multiplier) const {
	auto found = std::ranges::find(multipliers, multiplier);
	return found == multipliers.end() ? nothing : static_cast<size_t>(found - multipliers.begin());
}

void RebateWheelPage::show(const Rebate& now) {
	showTime(now.seconds);
	setText("spins", std::to_string(now.spins));
	setText("price", std::to_string(now.price));
	find("tip")->setVisible(now.price > 0);
	if (std::exchange(drawn, false)) return turn();
	if (showing) return;
	setText("multiplier", now.multiplier + "倍");
	wheel->pointAt(placeOf(now.multiplier));
}

void RebateWheelPage::press() {
	if (showing || drawn || Orders::isOrdering(30381)) return refuse(activity_lang["spinning"]);
	if (!rebate) return;
	if (rebate->spins <= 0) return refuse(activity_lang["noRebates"]);
	auto price = [](const Rebate& now) { return now.free ? 0 : now.price; };
	Known<Rebate>::Order order{.message = MessageWriter(30381), .price = price, .done = [this] {
		                           drawn = true;
		                           rebate.ask();
	                           }};
	const bool replaces = rebate->multiplier != "0";
	if (price(*rebate) > 0 || replaces)
		order.question = [price, replaces](const Rebate& now) {
			std::string question = price(now) > 0 ? formatText(activity_lang["spinAgain"], now.price)
			                                      : std::string(activity_lang["spinFree"]);
			if (replaces) question += "\n" + formatText(activity_lang["rebateReplaced"], now.multiplier);
			return AlertRequest{.content = question, .title = "提  示"};
		};
	rebate.order(std::move(order));
}

void RebateWheelPage::turn() {
	showing = true;
	constexpr int often = 10, teases = 3;
	if (the<Random>().between(1, often) <= teases) return wheel->spinTo(nothing, [this] { turn(); });
	wheel->spinTo(placeOf(rebate->multiplier), [this] {
		setText("multiplier", rebate->multiplier + "倍");
		root->after(0.3, [this] {
			showing = false;
			open<RebateResult>(rebate->multiplier);
		});
	});
}

} // namespace mirevale::activity
