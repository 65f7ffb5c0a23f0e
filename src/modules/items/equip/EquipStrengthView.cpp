#include "modules/items/equip/EquipStrengthView.h"

#include "engine/ui/ScrollView.h"
#include "modules/items/equip/pieceChanged.h"
#include "pieces/goodsInfo_lang.h"
#include "player/BagUtils.h"
#include "player/GoodsUtils.h"
#include "player/RoleEvents.h"
#include "player/furnace_lang.h"
#include "player/ownCoins.h"
#include "ui/showCost.h"
#include "ui/tell.h"

namespace mirevale::equip {

namespace {

/// What a piece has gained in its main properties.
std::vector<MessageRow> gains(const GoodsVo& before, const GoodsVo& now) {
	auto linesOf = [](const GoodsVo& one) {
		auto found = one.prop_array.find(GoodsVo::Main);
		return found == one.prop_array.end() ? std::vector<GoodsVo::Property>() : found->second;
	};
	const auto former = linesOf(before);
	std::vector<MessageRow> rows;
	for (const auto& line : linesOf(now)) {
		auto old = std::ranges::find(former, line.id, &GoodsVo::Property::id);
		if (old != former.end() && line.value > old->value)
			rows.push_back({fmt::format("{}+{}", GoodsUtils::GoodsPropArr[line.id], line.value - old->value)});
	}
	return rows;
}

} // namespace

EquipStrengthView::EquipStrengthView()
    : ScreenView("equip/strength.xml")
    , need(
          16021, [this](MessageWriter& question) { question.write<"k">(piece.key); }, furnace_lang)
    , figure(find<EquipFigure>("piece"))
    , info(find<GoodsInfo>("info")) {
	onTap("strengthBtn", [this] { strengthen(); });
	shows(need, [this](const StrengthNeed&) { showNeed(); });
	shows(the<BagController>().items, [this](const BagModel& now) {
		const auto* known = now.find(piece.key);
		if (known && known->upgrade_level != piece.upgrade_level) {
			piece = *known;
			update();
		}
		showNeed();
	});
	listen(GlobalEventType::COIN_AND_GOLD_UPDATE, [this] { showNeed(); });
}

void EquipStrengthView::setInfo(const GoodsVo& newPiece) {
	piece = newPiece;
	for (auto name : {"add", "stones", "coins"}) setText(name, "");
	find("next")->setVisible(true);
	find("complete")->setVisible(false);
}

void EquipStrengthView::onEnter() {
	update();
	ScreenView::onEnter();
}

void EquipStrengthView::update() {
	figure->setPiece(&piece);
	setText("levelNow", fmt::format("+{}", piece.upgrade_level));
	setText("levelNext", fmt::format("+{}", piece.upgrade_level + 1));
	showIn(*find<ScrollView>("view"), *info, piece);
}

void EquipStrengthView::showNeed() {
	if (!isShown() || !need) return;
	// Nothing more can be gained at the highest level.
	const bool complete = need->add == 0;
	find("next")->setVisible(!complete);
	find("complete")->setVisible(complete);
	find<Button>("strengthBtn")->setBright(!complete);
	const int64_t coins = ownCoins();
	const int64_t stones = BagUtils::getBagGoodsNumByTypeId(BagUtils::STRENGTH_STONE);
	setText("add", formatText(goodsInfo_lang["strength2"], std::to_string(need->add) + "%"));
	showCost(*find<Label>("stones"), formatText(goodsInfo_lang["strength3"], need->stoneNum, stones),
	         stones >= need->stoneNum);
	showCost(*find<Label>("coins"), formatText(goodsInfo_lang["strength4"], need->coins, coins), coins >= need->coins);
}

void EquipStrengthView::strengthen() {
	need.order({.message = MessageWriter(16020).write<"i">(piece.key.id),
	            .price = [](const StrengthNeed& now) { return Price(now.coins, Money::Kind::Coins); },
	            .answered =
	                [this, before = piece](MessageReader& answer, bool here) {
		                constexpr int levelsOfARank = 10;
		                const auto [result, stones, coins] = answer.read<"cHI">();
		                const auto stronger = answer.read<GoodsVo>();
		                if (result != success) return refuse(furnace_lang.result(result));
		                setOwnCoins(coins);
		                pieceChanged(stronger);
		                if (here)
			                figure->give({{"icon/goods/61001.png", find("stone")}},
			                             stronger.upgrade_level / levelsOfARank > before.upgrade_level / levelsOfARank);
		                tell(furnace_lang.result(result));
		                tell(gains(before, stronger));
	                }});
	need.ask();
}

} // namespace mirevale::equip
