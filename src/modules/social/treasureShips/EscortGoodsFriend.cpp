#include "modules/social/treasureShips/EscortGoodsFriend.h"

#include "modules/social/treasureShips/EscortGoodsController.h"
#include "modules/social/treasureShips/recordTime.h"
#include "ui/ColorUtils.h"
#include "ui/RichLabel.h"
#include "ui/countDown.h"

namespace mirevale::treasureShips {

using ColorUtils::formatRichText;

EscortGoodsFriend::EscortGoodsFriend()
    : PopupView("treasureShips/friendView.xml")
    , rescues(62005, treasureShips_lang)
    , rows(find<ScrollView>("scroll"), "treasureShips/rescueItem.xml", {.gap = {0, 6}}) {
	shows(rescues, [this](const auto& now) { show(now); });
}

void EscortGoodsFriend::show(std::vector<RescueVo> now) {
	std::erase_if(now, [](const RescueVo& each) { return each.lefttime <= 0; });
	rows.show(now.size(), [&](Node& row, size_t i) { fill(row, now[i]); });
}

void EscortGoodsFriend::fill(Node& row, const RescueVo& rescue) {
	row.find<RichLabel>("text")->setLabelString(
	    formatRichText(Palette::Green, recordTime(rescue.time)) + formatRichText(Palette::Orange, "  好友") +
	    formatRichText(Palette::White, rescue.name) + formatRichText(Palette::Orange, treasureShips_lang["rescue"]));
	auto button = row.find("rescueBtn"), past = row.find("pastTxt");
	button->setVisible(true);
	past->setVisible(false);
	countDown(*row.find<Label>("lefttimeTxt"), rescue.lefttime,
	          {.format = formatDownTime3, .before = std::string(treasureShips_lang.list("txt")[2]), .onEnd = [&row] {
		           row.find("rescueBtn")->setVisible(false);
		           row.find("pastTxt")->setVisible(true);
	           }});
	UITools::initListTap(button, find("scroll"), [this, key = rescue.friendKey] {
		onExit();
		constexpr bool helps = true;
		the<EscortGoodsController>().attack(key, helps);
	});
}

} // namespace mirevale::treasureShips
