/*
 * Draws the fund's two tabs from the model that FundInvestController holds, and sends purchases
 * and claims back through it. No message is read here: ask() only requests, and FUND_CHANGED
 * brings the redraw once the controller has the whole state. Changing tabs redraws as well, so
 * show() has to work from the model alone at any moment. The flag buying links a purchase to the
 * later redraw that confirms it.
 */
#include "modules/activity/FundInvestPage.h"

#include "common/Alert.h"
#include "common/CustomTabbar.h"
#include "common/Marks.h"
#include "common/stampOn.h"
#include "common/tell.h"
#include "core/Edition.h"
#include "engine/ui/Button.h"
#include "modules/activity/ActivityWords.h"
#include "modules/activity/FundInvestController.h"
#include "modules/role/RoleController.h"

namespace mirevale::activity {

namespace {
std::string word(int number, const TextValue& value) { return formatText(ActivityWords.list("words")[number], value); }
} // namespace

FundInvestPage::Terms FundInvestPage::terms() {
	return the<Edition>().MIREVALE_IS_SPECIAL == 30 ? Terms{8880, 88880, 2} : Terms{888, 8888, 2};
}

FundInvestPage::FundInvestPage()
    : ActivityPage("activity/fund.xml")
    , prizes(find<ScrollView>("prizes")) {
	find<CustomTabbar>("tabs")->setCallback([this](int) { show(); });
	onTap("buyBtn", [this] { buy(); });
	listen(FUND_CHANGED, [this] {
		if (isShown()) show();
	});
	find("glow")->run(forever(sequence(fadeTo(0.5, 255), fadeTo(0.5, 90))));
	// Draws what the model holds already, so the page isn't blank until an answer comes.
	show();
}

void FundInvestPage::ask() { FundInvestController::getInstance().request(); }

void FundInvestPage::show() {
	const auto& model = FundInvestController::getInstance().model;
	const bool own = find<CustomTabbar>("tabs")->tabtype() == Own;
	const Terms fund = terms();
	setText("text", own ? word(31, fund.vip) : std::string(ActivityWords.list("words")[32]));
	find("terms")->setVisible(own);
	setText("price", std::to_string(fund.price));
	setText("total", std::to_string(fund.total));
	find("people")->setVisible(!own);
	constexpr int most = 9999;
	// The counter has four digit fields: 57 buyers give "0057", and anything above 9999 stays at
	// "9999".
	std::string digits = fmt::format("{:04}", std::clamp(model.people, 0, most));
	for (size_t i = 0; i < digits.size(); ++i) setText(fmt::format("digit{}", i + 1), digits.substr(i, 1));
	const bool bought = own && model.normal;
	// The stamp falls once, on the first redraw of the own tab that finds the fund bought after
	// buy(). While it isn't bought yet, the exchange isn't reached, so an earlier redraw doesn't
	// use up the flag.
	if (bought && std::exchange(buying, false)) stampOn(*find("bought"));
	find("bought")->setVisible(bought);
	find("glow")->setVisible(own && !bought);
	auto button = find<Button>("buyBtn");
	button->setVisible(!bought);
	button->setTitle(own ? "购  买" : "我也要购买");

	// Both tabs get their marks, whichever is open. Tab counts from 1 but the list of tabs from 0,
	// hence the subtraction.
	for (auto [tab, tiers] : {std::pair(Own, &model.own), {Everybody, &model.everybody}})
		setMark(*find<CustomTabbar>("tabs")->tab_list()[static_cast<size_t>(tab - 1)],
		        std::ranges::find(*tiers, bag::Prize::Ready, &FundTier::state) != tiers->end(), {.scale = 0.8f});

	std::vector<bag::Prize> all;
	const int level = role::mainRole() ? role::mainRole()->level : 0;
	for (const FundTier& tier : own ? model.own : model.everybody) {
		bag::Prize prize{.title = word(own ? 7 : 33, tier.from), .goods = tier.goods, .state = tier.state};
		// The key is copied, since the claim runs long after the loop's tier is gone. The tab
		// decides which message carries it.
		prize.take = [own, key = tier.key] {
			auto& controller = FundInvestController::getInstance();
			own ? controller.request30411(key) : controller.request30414(key);
		};
		if (own && tier.from < level) {
			prize.earn = [] {
				Alert::getInstance().showAlert(
				    {.content = std::string(ActivityWords.list("words")[35]), .title = "提  示", .single = true});
			};
			prize.earnTitle = "领 取";
		}
		all.push_back(std::move(prize));
	}
	prizes.show(all);
}

void FundInvestPage::buy() {
	auto tabs = find<CustomTabbar>("tabs");
	// On the buyers' tab the button only leads to the own tab; buying takes another tap there.
	if (tabs->tabtype() != Own) return tabs->changeIndex(Own);
	const auto* role = role::mainRole();
	const Terms fund = terms();
	if (!role) return;
	// Diamonds are checked before the VIP level, so a player who lacks both hears of the price
	// only.
	if (role->golds < fund.price) return tell(ActivityWords.list("words")[11]);
	if (role->vip_level < fund.vip) return tell(word(12, fund.vip));
	buying = true;
	FundInvestController::getInstance().request30409();
}

} // namespace mirevale::activity
