/*
 * Picks from the top-up list, by the ids, which entries are shown as cells and which one stands
 * for any amount, and brings a VIP answer into range as it is read.
 */
#include "modules/pay/recharge/RechargeVo.h"

#include "config/Vip.h"
#include "core/Edition.h"
#include "core/engine.h"
#include "engine/base/Clock.h"

#include <algorithm>

namespace mirevale::recharge {

std::vector<RechargeVo> ChargeList::shownEntries() const {
	std::vector<RechargeVo> shown;
	for (const auto& entry : list)
		if (entry.id < RechargeVo::firstUnusual) shown.push_back(entry);
	constexpr int store = 2050;
	const auto& edition = the<Edition>();
	const auto extra = std::ranges::find(list, RechargeVo::special, &RechargeVo::id);
	// Ids 1, 2, 101, 99 give 1, 101, 2. Without ordinary entries the special one goes to the very
	// start, as inserting past the end is undefined.
	if (extra != list.end() && edition.MIREVALE_SDK_TYPE != "ios_kvna" && edition.channelId() != store)
		shown.insert(shown.begin() + std::min<ptrdiff_t>(1, std::ssize(shown)), *extra);
	return shown;
}

// The pointer leads into list and holds only until that changes. A last id of 99 is returned,
// while 101 or 5 gives nullptr.
const RechargeVo* ChargeList::customEntry() const {
	if (list.empty()) return nullptr;
	const auto& last = list.back();
	return last.id >= RechargeVo::firstUnusual && last.id != RechargeVo::special ? &last : nullptr;
}

bool ChargeList::hasMonthCard() const {
	return std::ranges::any_of(list, [](const RechargeVo& entry) { return entry.isMonthCard() && entry.state > 1; });
}

void VipState::read(engine::MessageReader& message) {
	std::tie(level, bought, trialEnd) = message.read<"cii">();
	level = std::clamp(level, 0, Config::Vip_Total_MAX);
	bought = std::max(0, bought);
	// Some servers tell the seconds that are left.
	constexpr int64_t tenYears = 315'360'000;
	// A value of 3600 becomes an hour from now; 1'700'000'000 is above the limit and stays as it
	// is.
	if (trialEnd > 0 && trialEnd < tenYears) trialEnd += static_cast<int64_t>(the<Clock>().seconds());
}

} // namespace mirevale::recharge
