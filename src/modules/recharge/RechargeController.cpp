/*
 * Keeps the top-up list and the VIP level as the server tells them, and passes purchases to the
 * platform's SDK. The list's answer notes in cardBegins whether a month card is new; the VIP
 * answer compares itself with the last one in told and gives thanks for a rise. Purchases pass
 * through charge(), which holds back quick repeats.
 */
#include "modules/recharge/RechargeController.h"

#include "base/ModulesManager.h"
#include "common/Alert.h"
#include "common/Features.h"
#include "config/Vip.h"
#include "core/CoreEvents.h"
#include "core/Edition.h"
#include "engine/base/Clock.h"
#include "modules/recharge/ChargeSelect.h"
#include "modules/recharge/RechargeEvents.h"
#include "modules/recharge/RechargeView.h"
#include "modules/recharge/VIPView.h"
#include "modules/recharge/thanks.h"
#include "modules/role/RoleController.h"
#include "modules/role/RoleEvents.h"
#include "sdk/sdkUtils.h"

namespace mirevale::recharge {

namespace {
/// For how many seconds a press on a price counts for all further ones.
constexpr double pause = 2;
} // namespace

// Starting at -pause lets the first payment through even at clock time 0.
RechargeController::RechargeController()
    : chargedAt(-pause) {
	RegisterProtocal(28000, &RechargeController::response28000);
	RegisterProtocal(29000, &RechargeController::response29000);
	the<Features>().announce("recharge", [this](int place) {
		constexpr int vip = 2;
		place == vip ? openVIP() : onEnter();
	});
}

void RechargeController::onEnter() { open<RechargeView>(); }

void RechargeController::openVIP() { open<VIPView>(); }

void RechargeController::response28000() {
	auto [level, bought, trialEnd] = ReadFmt<"cii">();
	vip_times = trialEnd;
	Config::setVipLevel(level);
	// The first answer only sets the mark to compare with, so nobody is thanked for old purchases.
	// From (3, 500) to (3, 800) thank() gets level 0, from (3, 500) to (4, 1100) it gets 4.
	// cardBegins is cleared as it is used, so a card is told once.
	const auto before = std::exchange(told, std::pair(level, bought));
	if (before && (level > before->first || bought > before->second))
		thank(level > before->first ? level : 0, std::exchange(cardBegins, false));
	if (auto* role = role::mainRole()) {
		role->vip_level = level;
		role->vip_exp = bought;
	}
	fire(GlobalEventType::FIGURE_UPDATE);
	fire(VIP_STATE);
	if (before && before != told) fire(ASK_ANEW);
}

void RechargeController::response29000() {
	ReadFmt<"c">();
	auto entries = ReadList<RechargeVo>();
	const auto lasts = [](const RechargeVo& entry) { return entry.isMonthCard() && entry.state > 1; };
	// An empty former list proves nothing about a card, so the first list never counts as a
	// beginning.
	cardBegins =
	    !charge_list.empty() && std::ranges::none_of(charge_list, lasts) && std::ranges::any_of(entries, lasts);
	charge_list = std::move(entries);
	fire(CHARGE_LIST);
}

std::vector<RechargeVo> RechargeController::shownEntries() const {
	std::vector<RechargeVo> shown;
	for (const auto& entry : charge_list)
		if (entry.id < RechargeVo::firstUnusual) shown.push_back(entry);
	constexpr int store = 2050;
	const auto& edition = the<Edition>();
	// The special entry goes second, or first if there are no ordinary ones.
	const auto extra = std::ranges::find(charge_list, RechargeVo::special, &RechargeVo::id);
	if (extra != charge_list.end() && edition.MIREVALE_SDK_TYPE != "ios_kvna" && edition.channelId() != store)
		shown.insert(shown.begin() + std::min<ptrdiff_t>(1, std::ssize(shown)), *extra);
	return shown;
}

const RechargeVo* RechargeController::customEntry() const {
	if (charge_list.empty()) return nullptr;
	// Only the last entry can be the one for any amount. The pointer holds until the next list
	// replaces charge_list.
	const auto& last = charge_list.back();
	return last.id >= RechargeVo::firstUnusual && last.id != RechargeVo::special ? &last : nullptr;
}

void RechargeController::buy(const RechargeVo& entry) {
	if (entry.state > 1) {
		constexpr auto cardLasts = "您已经是月卡会员，需要月卡剩余时间小于5天时，才能再次续费购买。";
		constexpr int monthCardLasts = 2;
		return Alert::getInstance().showAlert(
		    {.content = entry.state == monthCardLasts ? cardLasts : "现在还不能购买。",
		     .title = "提  示",
		     .single = true});
	}
	const auto& edition = the<Edition>();
	if (edition.MIREVALE_IS_SPECIAL == 30) return charge(entry.price, entry.id, entry.type, entry.num);
	// The entry is copied, because the choice may come after charge_list has been replaced.
	const auto pay = [this, entry] { charge(entry.price, entry.id, entry.type, entry.per); };
	if (edition.MIREVALE_SDK_TYPE == "ios_kelmor" && !edition.MIREVALE_EXAMINE)
		open<ChargeSelect>([pay](int) { pay(); });
	else
		pay();
}

void RechargeController::charge(int yuan, int id, int type, int count) {
	const double now = the<Clock>().steady();
	// The pause covers all entries alike, and a dropped press doesn't extend it: after a payment
	// at 10, one at 11.5 is dropped and one at 12 goes through.
	if (now < chargedAt + pause) return;
	chargedAt = now;
	the<sdk::SdkUtils>().sdk().charge(yuan, id, type, count);
}

} // namespace mirevale::recharge
