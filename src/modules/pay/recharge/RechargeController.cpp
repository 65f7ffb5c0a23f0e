/*
 * Asks for the VIP state and the list of offers, reacts to the answers and passes purchases to the
 * platform's SDK. A press on a price goes through buy to charge, which drops presses that follow
 * too closely. When a VIP answer brings more than the former one, follow thanks the player. The
 * handler of the list sets cardBegins and follow uses it up, so a new month card is part of those
 * thanks only if its list came before the VIP answer.
 */
#include "modules/pay/recharge/RechargeController.h"

#include "config/Vip.h"
#include "core/CoreEvents.h"
#include "core/Edition.h"
#include "engine/base/Clock.h"
#include "modules/home/town/MainUIView.h"
#include "modules/pay/recharge/ChargeSelect.h"
#include "modules/pay/recharge/RechargeView.h"
#include "modules/pay/recharge/VIPView.h"
#include "modules/pay/recharge/thanks.h"
#include "player/RoleController.h"
#include "player/RoleEvents.h"
#include "sdk/sdkUtils.h"
#include "ui/Alert.h"
#include "ui/Features.h"
#include "ui/HomeEvents.h"
#include "ui/ModulesManager.h"

namespace mirevale::recharge {

namespace {
/// For how many seconds a press on a price counts for all further ones.
constexpr double pause = 2;
} // namespace

// Starting at -pause lets the first press through even at a steady time of 0, since 0 is not below
// -2 + 2.
RechargeController::RechargeController()
    : chargedAt(-pause) {
	the<Features>().announce("recharge", [](int place) {
		constexpr int vipPlace = 2;
		if (place == vipPlace)
			open<VIPView>();
		else
			open<RechargeView>();
	});
	listen(HOME_OPENED, [this](bool first) {
		if (first) offers.ask();
	});
	listen(GlobalEventType::ROLE_ENTERED, [this] { vip.ask(); });
	listen(GlobalEventType::PAYMENT_CREDITED,
	       [](const std::string& order) { the<sdk::SdkUtils>().sdk().onChargeSuccess(order); });
	follows(vip, [this](const VipState& now) { follow(now); });
	follows(offers, [this](const ChargeList& now) {
		const bool has = now.hasMonthCard();
		// An empty hadMonthCard doesn't equal false, so a card that is already in the first list
		// isn't taken for a new one.
		cardBegins = has && hadMonthCard == false;
		hadMonthCard = has;
		int best = 0;
		for (const auto& entry : now.list) best = std::max(best, entry.per);
		// The division drops the rest: a best entry of 300 per cent promises 3, one of 150
		// promises 1.
		the<town::MainUIView>().promise(best / 100);
	});
}

void RechargeController::follow(const VipState& now) {
	Config::setVipLevel(now.level);
	if (auto* role = mainRole()) {
		role->vip_level = now.level;
		role->vip_exp = now.bought;
	}
	// The first answer has no former state to be compared with, so it brings no thanks and doesn't
	// fire ASK_ANEW.
	const auto before = std::exchange(former, now);
	fire(GlobalEventType::FIGURE_UPDATE);
	// The end of a trial card differs by a second from answer to answer, which is no news.
	if (!before || (now.level == before->level && now.bought == before->bought)) return;
	if (now.level > before->level || now.bought > before->bought)
		thank(now.level > before->level ? now.level : 0, std::exchange(cardBegins, false));
	fire(ASK_ANEW);
}

void RechargeController::buy(const RechargeVo& entry) {
	if (entry.state > 1) {
		constexpr auto cardLasts = "您已经是月卡会员，需要月卡剩余时间小于5天时，才能再次续费购买。";
		constexpr int monthCardLasts = 2;
		return the<Alert>().showAlert({.content = entry.state == monthCardLasts ? cardLasts : "现在还不能购买。",
		                               .title = "提  示",
		                               .single = true});
	}
	const auto& edition = the<Edition>();
	if (edition.MIREVALE_IS_SPECIAL == 30) return charge(entry.price, entry.id, entry.type, entry.num);
	// The entry is copied, for pay may run from the pop-up after buy has returned.
	const auto pay = [this, entry] { charge(entry.price, entry.id, entry.type, entry.per); };
	if (edition.MIREVALE_SDK_TYPE == "ios_kelmor" && !edition.MIREVALE_EXAMINE)
		open<ChargeSelect>([pay](int) { pay(); });
	else
		pay();
}

void RechargeController::charge(int yuan, int id, int type, int count) {
	const double now = the<Clock>().steady();
	if (now < chargedAt + pause) return;
	chargedAt = now;
	the<sdk::SdkUtils>().sdk().charge(yuan, id, type, count);
}

} // namespace mirevale::recharge
