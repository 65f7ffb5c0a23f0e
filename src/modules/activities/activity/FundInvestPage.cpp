#include "modules/activities/activity/FundInvestPage.h"

#include "core/Edition.h"
#include "engine/ui/Button.h"
#include "player/RoleController.h"
#include "player/ownCoins.h"
#include "ui/Alert.h"
#include "ui/CustomTabbar.h"
#include "ui/Marks.h"
#include "ui/showCost.h"
#include "ui/stampOn.h"
#include "ui/tell.h"

namespace mirevale::activity {

namespace {

std::string word(int number, const TextValue& value) { return formatText(activity_lang.list("words")[number], value); }

} // namespace

FundInvestPage::Terms FundInvestPage::terms() {
	return the<Edition>().MIREVALE_IS_SPECIAL == 30 ? Terms{8880, 88880, 2} : Terms{888, 8888, 2};
}

FundInvestPage::FundInvestPage()
    : ActivityPage("activity/fund.xml")
    , prizes(find<ScrollView>("prizes")) {
	find<CustomTabbar>("tabs")->setCallback([this](int) {
		prizes.forget();
		show();
	});
	onTap("buyBtn", [this] { buy(); });
	find("glow")->run(forever(sequence(fadeTo(0.5, 255), fadeTo(0.5, 90))));
	shows(fund.share, [this](const FundShare&) { show(); });
	shows(fund.gifts, [this](const FundGifts&) { show(); });
	shows(fund.levels, [this](const FundLevels&) { show(); });
	show();
}

void FundInvestPage::show() {
	const bool own = find<CustomTabbar>("tabs")->tabtype() == Own;
	const Terms offer = terms();
	setText("text", own ? word(31, offer.vip) : std::string(activity_lang.list("words")[32]));
	find("terms")->setVisible(own);
	showCost(*find<Label>("price"), std::to_string(offer.price),
	         fund.share.orEmpty().bought || ownDiamonds() >= offer.price);
	setText("total", std::to_string(offer.total));
	find("people")->setVisible(!own);
	constexpr int most = 9999;
	const std::string digits = fmt::format("{:04}", std::clamp(fund.gifts.orEmpty().buyers, 0, most));
	for (size_t i = 0; i < digits.size(); ++i) setText(fmt::format("digit{}", i + 1), digits.substr(i, 1));
	const bool bought = own && fund.share.orEmpty().bought;
	find("bought")->setVisible(bought);
	find("glow")->setVisible(own && !bought);
	auto button = find<Button>("buyBtn");
	button->setVisible(!bought);
	button->setTitle(own ? "购  买" : "我也要购买");

	const auto levels = ownPrizes(), gifts = sharedPrizes();
	const auto& tabs = find<CustomTabbar>("tabs")->tab_list();
	setMark(*tabs[Own - 1], anyReady(levels), {.scale = 0.8f});
	setMark(*tabs[Everybody - 1], anyReady(gifts), {.scale = 0.8f});
	prizes.show(own ? levels : gifts);
}

std::vector<Prize> FundInvestPage::ownPrizes() const {
	const FundShare share = fund.share.orEmpty();
	const int level = mainRole() ? mainRole()->level : 0;
	std::vector<Prize> all;
	for (const FundLevel& each : fund.levels.orEmpty().list) {
		// A prize that was bought and reached, and doesn't wait, was taken.
		const auto state = share.ready.contains(each.level)      ? Prize::Ready
		                   : share.bought && each.level <= level ? Prize::Taken
		                                                         : Prize::NotYet;
		Prize& prize = all.emplace_back(Prize{.title = word(7, each.level), .goods = each.goods, .state = state});
		prize.take = [this, key = each.level] {
			fund.share.order(
			    {.message = MessageWriter(30411).write<"ch">(FundShare::normalFund, key), .refused = refuseClaim});
		};
		if (each.level >= level) continue;
		prize.earn = [] {
			the<Alert>().showAlert(
			    {.content = std::string(activity_lang.list("words")[35]), .title = "提  示", .single = true});
		};
		prize.earnTitle = "领 取";
	}
	std::ranges::stable_sort(all, {}, orderOf);
	return all;
}

std::vector<Prize> FundInvestPage::sharedPrizes() const {
	std::vector<Prize> all;
	for (const FundGift& each : fund.gifts.orEmpty().list)
		all.push_back({.title = word(33, each.buyers),
		               .goods = each.goods,
		               .state = each.state,
		               .take = [this, key = each.number] {
			               fund.gifts.order({.message = MessageWriter(30414).write<"c">(key), .refused = refuseClaim});
		               }});
	std::ranges::stable_sort(all, {}, orderOf);
	return all;
}

void FundInvestPage::buy() {
	auto tabs = find<CustomTabbar>("tabs");
	if (tabs->tabtype() != Own) return tabs->changeIndex(Own);
	const auto* role = mainRole();
	const Terms offer = terms();
	if (!role) return;
	if (role->golds < offer.price) return refuse(activity_lang.list("words")[11]);
	if (role->vip_level < offer.vip) return refuse(word(12, offer.vip));
	fund.share.order({.message = MessageWriter(30409).write<"c">(FundShare::normalFund), .done = [this] {
		                  if (!isShown()) return tell("投资基金购买成功");
		                  find("bought")->setVisible(true);
		                  stampOn(*find("bought"));
	                  }});
}

} // namespace mirevale::activity
