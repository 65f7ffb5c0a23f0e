/*
 * Raises one rune stone step by step. setInfo draws what the stone itself tells, while the cost
 * and the luck come separately through need, which is asked on entering and after each raise that
 * leaves the stone below the top level. raise sends the order with the known price, and the new
 * record in its answer goes back into setInfo.
 */
#include "modules/unopened/RuneView.h"

#include "core/utils.h"
#include "engine/ui/LoadingBar.h"
#include "modules/unopened/rune_lang.h"
#include "pieces/EquipFigure.h"
#include "player/RoleController.h"
#include "player/ownCoins.h"

namespace mirevale::rune {

namespace {
constexpr int stoneLevels = 100;
} // namespace

RuneView::RuneView()
    : PopupView("rune/RuneUp.xml")
    , need(
          35002, [this](MessageWriter& question) { question.write<"k">(stone.key); }, rune_lang, "error") {
	onTap("upBtn", [this] { raise(); });
	// A complete stone has no next level, so its need is not watched.
	keep(need.watch([this] { return isShown() && !isComplete(); }, [this](const RuneNeed& now) { showNeed(now); }));
}

void RuneView::setInfo(const GoodsVo& newStone) {
	stone = newStone;
	find<EquipFigure>("item")->setPiece(&stone);
	// The last two digits of the type are the level: 400107 shows 7 now and 8 next.
	const int level = stone.type_id % stoneLevels;
	setText("levelNow", fmt::format("{}级", level));
	setText("levelNext", fmt::format("{}级", level + 1));
	for (const char* part : {"cost", "upBtn"}) find(part)->setVisible(!isComplete());
	find("full")->setVisible(isComplete());
	// The old numbers go until showNeed brings those of this stone.
	for (const char* part : {"need", "luckText"}) setText(part, "");
}

void RuneView::onEnter() {
	PopupView::onEnter();
	if (!isComplete()) need.ask();
}

bool RuneView::isComplete() const {
	constexpr int rune_max = 15;
	return stone.type_id % stoneLevels >= rune_max;
}

void RuneView::raise() {
	need.order({.message = MessageWriter(35003).write<"k">(stone.key),
	            .price = [](const RuneNeed& now) { return Price(now.coins, Money::Kind::Coins); },
	            .done =
	                [this](MessageReader& answer, bool here) {
		                const auto coins = answer.read<"I">();
		                const auto record = answer.read<GoodsVo>();
		                setOwnCoins(coins);
		                if (!here) return;
		                // Compared before setInfo overwrites the stone, otherwise no try would
		                // ever count as a rise.
		                const bool higher = record.type_id > stone.type_id;
		                setInfo(record);
		                if (!isComplete()) need.ask();
		                find<EquipFigure>("item")->give({}, higher);
	                }});
}

void RuneView::showNeed(const RuneNeed& now) {
	const auto* role = mainRole();
	std::string text = formatText(rune_lang["content1"], now.coins, role ? role->coins : 0);
	// The line about material is left out when none is needed.
	if (now.needed > 0)
		text += "\n" + formatText(rune_lang["content2"], Config::Goods[now.material].goods_name, now.needed, now.owned);
	setText("need", text);
	setText("luckText", fmt::format("{}/{}", now.luck, now.mostLuck));
	find<LoadingBar>("luck")->setPercent(percentOf(now.luck, now.mostLuck));
}

} // namespace mirevale::rune
