/*
 * Draws the way to the next VIP level from the role's vip_level and vip_exp, not from a VipState,
 * so these must be up to date; RechargeController::follow writes them. Without a role the layout
 * is left as it is. At the highest level the bar is full and the picture of the goal is hidden.
 */
#include "modules/pay/recharge/VipLine.h"

#include "config/Vip.h"
#include "core/utils.h"
#include "engine/scene/Picture.h"
#include "engine/ui/LoadingBar.h"
#include "language/formatText.h"
#include "modules/pay/recharge/recharge_lang.h"
#include "player/RoleController.h"
#include "ui/ColorUtils.h"
#include "ui/RichLabel.h"

namespace mirevale::recharge {

void showVipLine(Node& line) {
	const auto* role = mainRole();
	if (!role) return;
	const int level = role->vip_level;
	const bool highest = level >= Config::Vip_Total_MAX;
	// The first levels of some editions take nothing but a payment, which gives all of them at once.
	int next = level + 1;
	while (next < Config::Vip_Total_MAX && Config::Vip[next + 1].golds == 0) ++next;
	auto text = line.find<RichLabel>("vipText");
	auto bar = line.find<LoadingBar>("vipBar");
	if (highest) {
		bar->setPercent(100);
		text->setLabelString(ColorUtils::formatRichText(Palette::Gold, "您已达到VIP最高等级"));
	} else {
		// If levels 1 and 2 have golds of 0 and level 3 has 500, a player at level 0 aims at VIP2
		// with an empty bar. At level 2 with a vip_exp of 125, the goal is VIP3 and 375 are left.
		const int needed = Config::Vip[next].golds;
		bar->setPercent(needed > 0 ? std::min(100.0, percentOf(role->vip_exp, needed)) : 0);
		const int left = std::max(0, needed - role->vip_exp);
		text->setLabelString(
		    formatText(recharge_lang["content1"],
		               ColorUtils::formatRichText(Palette::Gold, needed > 0 ? fmt::format("{}钻石", left) : "任意金额"),
		               ColorUtils::formatRichText(Palette::Green, fmt::format("VIP{}", next))));
	}
	line.find<Picture>("vipNow")->setPath(fmt::format("icon/vip/vip{}.png", level));
	auto goal = line.find<Picture>("vipNext");
	goal->setVisible(!highest);
	if (!highest) goal->setPath(fmt::format("icon/vip/vip{}.png", next));
}

} // namespace mirevale::recharge
