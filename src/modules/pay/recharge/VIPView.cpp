/*
 * Shows what one VIP level asks and brings, with buttons to its neighbours. Two levels are kept:
 * level is the one on screen, own the player's when it was last shown. A VIP answer goes to show,
 * which turns the page through setContent only when own changes. The buttons call setContent
 * directly, and its range check stops them at both ends.
 */
#include "modules/pay/recharge/VIPView.h"

#include "config/Vip.h"
#include "engine/ui/ScrollView.h"
#include "modules/pay/recharge/RechargeController.h"
#include "modules/pay/recharge/VipLine.h"
#include "modules/pay/recharge/recharge_lang.h"
#include "ui/ColorUtils.h"
#include "ui/Features.h"
#include "ui/RichLabel.h"

#include <ctime>

namespace mirevale::recharge {

VIPView::VIPView()
    : PopupView("recharge/vip.xml") {
	onTap("leftBtn", [this] { setContent(level - 1); });
	onTap("rightBtn", [this] { setContent(level + 1); });
	onTap("rechargeBtn", [this] {
		onExit();
		the<Features>().open("recharge");
	});
	shows(the<RechargeController>().vip, [this](const VipState& now) { show(now); });
}

void VIPView::onEnter() {
	// A level that was read is never below 0, so the next show after this turns to the player's
	// own level.
	own = -1;
	PopupView::onEnter();
}

void VIPView::show(const VipState& now) {
	showVipLine(*root);
	const auto ends = static_cast<std::time_t>(now.trialEnd);
	find("trial")->setVisible(ends > 0);
	char text[64] = "";
	// Without a trial card, or if the time can't be converted, the text stays empty. The date is
	// in local time and takes 27 of the 64 bytes in UTF-8.
	if (std::tm local{}; ends > 0 && localtime_r(&ends, &local))
		std::strftime(text, sizeof(text), "%Y年%m月%d日%H时%M分", &local);
	setText("trial", std::string("VIP体验卡到期时间：") + text);
	// Whoever looks at another level goes on doing so.
	if (std::exchange(own, now.level) != now.level) setContent(now.level);
}

void VIPView::setContent(int newLevel) {
	if (newLevel < 0 || newLevel > Config::Vip_MAX()) return;
	level = newLevel;
	find<Picture>("icon")->setPath(fmt::format("icon/vip/vip{}.png", level));
	find("leftBtn")->setVisible(level > 0);
	find("rightBtn")->setVisible(level < Config::Vip_MAX());

	constexpr int heading = Palette::Orange, value = Palette::Green;
	std::vector<std::string> lines;
	// Level 0 has neither a price nor a level below it, so only its privileges are listed.
	if (level > 0) {
		// The first levels of some editions take nothing but a payment.
		const int golds = Config::Vip[level].golds;
		lines.push_back(
		    formatText(recharge_lang["content3"],
		               ColorUtils::formatRichText(heading, golds > 0 ? fmt::format("{}钻石", golds) : "任意金额")));
		lines.push_back(formatText(recharge_lang["content4"],
		                           ColorUtils::formatRichText(heading, fmt::format("VIP{}", level - 1))));
	}
	for (const auto& privilege : Config::VipIntro[level].privileges) {
		// An amount of 0 puts a blank into the text instead of a number.
		const int amount = vipValue(level, privilege.perk);
		lines.push_back(formatText(recharge_lang[fmt::format("content{}", int(privilege.perk))],
		                           ColorUtils::formatRichText(value, amount > 0 ? fmt::format(" {}", amount) : " ")));
	}
	auto list = find<ScrollView>("privileges");
	list->removeChildren();
	for (const auto& line : lines) list->add(RichLabel::create({.text = line, .fontSize = 22, .dimensions = {490, 0}}));
	list->scrollToStart();
}

} // namespace mirevale::recharge
