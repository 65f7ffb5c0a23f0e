/*
 * Shows a rune stone with its level and what the next one takes. setInfo draws the stone and sends
 * request 35002, whose answer showNeed fills in. The button sends 35003: a raised stone goes
 * through setInfo again, a mere try only asks for the need anew. Each listener ignores its event
 * while the view is hidden.
 */
#include "modules/rune/RuneView.h"

#include "engine/ui/LoadingBar.h"
#include "language/Texts.h"
#include "modules/equip/EquipFigure.h"
#include "modules/role/RoleController.h"
#include "modules/rune/RuneController.h"
#include "utils/utils.h"

namespace mirevale::rune {

RuneView::RuneView()
    : PopupView("rune/RuneUp.xml") {
	onTap("upBtn", [this] { RuneController::getInstance().request35003(stone); });
	listen(RUNE_NEED, [this](const RuneNeed& need) {
		// An answer for a stone shown earlier must not fill in the present one.
		if (isShown() && need.stone == stone.key) showNeed(need);
	});
	listen(RUNE_UP, [this](const bag::GoodsVo& record) {
		if (!isShown()) return;
		// Compared before setInfo, which overwrites the old stone.
		const bool higher = record.type_id > stone.type_id;
		setInfo(record);
		find<equip::EquipFigure>("item")->give({}, higher);
	});
	listen(RUNE_TRIED, [this] {
		if (isShown()) RuneController::getInstance().request35002(stone);
	});
}

void RuneView::setInfo(const bag::GoodsVo& newStone) {
	constexpr int rune_max = 15, levels = 100;
	stone = newStone;
	find<equip::EquipFigure>("item")->setPiece(&stone);
	// The last two digits of the type are the level: 3207 gives 7. With 3215 it is 15, where cost
	// and button vanish and nothing is asked.
	const int level = stone.type_id % levels;
	setText("levelNow", fmt::format("{}级", level));
	setText("levelNext", fmt::format("{}级", level + 1));
	bool complete = level >= rune_max;
	for (const char* part : {"cost", "upBtn"}) find(part)->setVisible(!complete);
	find("full")->setVisible(complete);
	// Emptied so that a former stone's numbers don't stand there until the answer comes.
	setText("need", "");
	setText("luckText", "");
	if (!complete) RuneController::getInstance().request35002(stone);
}

void RuneView::showNeed(const RuneNeed& need) {
	const auto* role = role::mainRole();
	std::string text = formatText(rune_lang["content1"], need.coins, role ? role->coins : 0);
	if (need.needed > 0)
		text +=
		    "\n" + formatText(rune_lang["content2"], Config::Goods[need.material].goods_name, need.needed, need.owned);
	setText("need", text);
	setText("luckText", fmt::format("{}/{}", need.luck, need.mostLuck));
	find<LoadingBar>("luck")->setPercent(percentOf(need.luck, need.mostLuck));
}

} // namespace mirevale::rune
