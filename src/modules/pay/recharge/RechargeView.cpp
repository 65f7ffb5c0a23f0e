/*
 * Lists the offers in three columns and leads on to the VIP view and to payments of any amount.
 * The constructor subscribes to both questions of RechargeController: a list goes through
 * shownEntries into the rows, and a VIP answer redraws the VIP line. The button for any amount
 * leads to a web page on one kind of platform and to CustomRechargeView on the others.
 */
#include "modules/pay/recharge/RechargeView.h"

#include "core/ClientCfg.h"
#include "core/Edition.h"
#include "core/Services.h"
#include "engine/net/Http.h"
#include "engine/platform/Browser.h"
#include "modules/pay/recharge/CustomRechargeView.h"
#include "modules/pay/recharge/RechargeController.h"
#include "modules/pay/recharge/VIPView.h"
#include "modules/pay/recharge/VipLine.h"
#include "modules/pay/recharge/recharge_lang.h"
#include "ui/tell.h"

namespace mirevale::recharge {

namespace {
/// The kind of platform whose payments of any amount are made on a web page.
constexpr auto webPlatform = "ios_qup";
constexpr size_t seenEntries = 6;
} // namespace

RechargeView::RechargeView()
    : PopupView("recharge/recharge.xml")
    , rows(find<ScrollView>("entries"),
           [list = find("entries").get()] { return make<RechargeItem>(list->shared_from_this()); },
           {.columns = 3, .gap = {8, 8}}) {
	onTap("vipBtn", [this] {
		onExit();
		open<VIPView>();
	});
	setText("banner", std::string(recharge_lang[the<Edition>().MIREVALE_EXAMINE ? "content0" : "content2"]));
	find("customBtn")->setVisible(sellsAnyAmount());
	onTap("customBtn", [] {
		if (the<Edition>().MIREVALE_SDK_TYPE == webPlatform) return openWebPayment();
		// This local has to outlive the pointer, which customEntry takes from inside its list.
		// Without such an entry the tap does nothing.
		const auto now = the<RechargeController>().offers.orEmpty();
		if (const auto* entry = now.customEntry()) open<CustomRechargeView>(*entry);
	});
	shows(the<RechargeController>().offers, [this](const ChargeList& now) { show(now); });
	shows(the<RechargeController>().vip, [this](const auto&) { showVipLine(*root); });
}

void RechargeView::onEnter() {
	find<ScrollView>("entries")->scrollToStart();
	PopupView::onEnter();
}

void RechargeView::show(const ChargeList& now) {
	const auto entries = now.shownEntries();
	const bool many = entries.size() > seenEntries;
	rows.show(entries.size(), [&](RechargeItem& row, size_t i) {
		// With a special entry in the second place it shares the picture of the third.
		const int place = static_cast<int>(i) + 1;
		// With seven entries the pictures run 1, 2, 2, 3, 4, 5, 6; with six they run from 1 to 6.
		// Only the number of entries decides.
		row.setInfo(entries[i], many && place >= 3 ? place - 1 : place);
	});
}

bool RechargeView::sellsAnyAmount() {
	const auto& edition = the<Edition>();
	constexpr int store = 2050;
	const std::string& kind = edition.MIREVALE_SDK_TYPE;
	// This comes before the look at the channel, so webPlatform sells any amount even on channel
	// 2050 unless MIREVALE_EXAMINE is set.
	if (kind == webPlatform && !edition.MIREVALE_EXAMINE) return true;
	return kind != "appstore" && kind != "fanti" && edition.channelId() != store;
}

void RechargeView::openWebPayment() {
	const auto& services = the<Services>();
	const std::string page = services.text("/webPay/address");
	const std::string app = services.text(fmt::format("/webPay/app{}", the<Edition>().MIREVALE_IS_SPECIAL));
	const std::string& token = the<ClientCfg>().access_token;
	// The app key depends on the edition: with MIREVALE_IS_SPECIAL at 30 it is read from
	// /webPay/app30. If the page, the key or the token is missing, the browser isn't opened at
	// all.
	if (!page.starts_with("https://") || app.empty() || token.empty())
		return refuse("网页充值暂不可用，请重新登录后再试");
	the<Browser>().open(page + "/webPay/index?" + engine::urlEncode({{"app_key", app}, {"access_token", token}}));
}

} // namespace mirevale::recharge
