#include "modules/items/equip/EquipGodEatView.h"

#include "config/Equipment.h"
#include "core/utils.h"
#include "engine/ui/LoadingBar.h"
#include "modules/items/equip/godTexts.h"
#include "modules/items/equip/pieceChanged.h"
#include "pieces/EquipFigure.h"
#include "pieces/EquipFireSelectView.h"
#include "pieces/EquipFireUtils.h"
#include "pieces/flames.h"
#include "player/BagController.h"
#include "player/RoleEvents.h"
#include "player/furnace_lang.h"
#include "ui/Alert.h"
#include "ui/tell.h"

namespace mirevale::equip {

EquipGodEatView::EquipGodEatView()
    : ScreenView("equip/godEat.xml")
    , preview(
          16016, [this](MessageWriter& question) { writeMeal(question); }, furnace_lang) {
	for (size_t i = 0; i < places; ++i) {
		cells[i] = find<GoodsItem>(fmt::format("place{}", i + 1));
		cells[i]->setClickFun([this] { choose(); });
	}
	onTap("autoBtn", [this] {
		if (mayGrow()) setFodder(candidates());
	});
	onTap("eatBtn", [this] { devour(); });
	keep(preview.watch([this] { return isShown() && !fodder.empty(); },
	                   [this](const Preview& now) { show(now.piece); }));
	listen(GlobalEventType::COIN_AND_GOLD_UPDATE, [this] { showPrice(*find<Label>("price"), price); });
	shows(the<BagController>().items, [this](const BagModel& now) {
		// The answer that told of a meal may have been lost, and what was chosen sold.
		const auto* known = now.find(piece.key);
		if (!known) return;
		const auto& bag = the<BagController>();
		const bool gone = std::erase_if(fodder, [&](const GoodsVo& each) { return !bag.holds(each); }) > 0;
		if (!gone && std::tie(known->god_lv, known->god_exp) == std::tie(piece.god_lv, piece.god_exp)) return;
		piece = *known;
		setFodder(std::move(fodder));
	});
}

void EquipGodEatView::devoured(const GoodsVo& record) {
	const bool newLevel = record.god_lv > piece.god_lv;
	std::vector<EquipFigure::Gift> eaten;
	for (size_t i = 0; i < fodder.size(); ++i) eaten.push_back({cells[i]->picture(), cells[i]});
	piece = record;
	setFodder({});
	burn(*find("rolling"));
	find<EquipFigure>("item")->give(eaten, newLevel);
}

void EquipGodEatView::setInfo(const GoodsVo& newPiece) { piece = newPiece; }

void EquipGodEatView::onEnter() {
	setFodder({});
	ScreenView::onEnter();
	turn(*find("rolling"));
}

void EquipGodEatView::onExit() {
	find("rolling")->stopActions();
	ScreenView::onExit();
}

void EquipGodEatView::show(const GoodsVo& record) {
	int need = Config::GodEquipProp[std::min(record.god_lv + 1, highestGodLevel)].experience(record.level);
	bool rises = record.god_lv != piece.god_lv;
	find<EquipFigure>("item")->setPiece(&record);
	setText("gods", godProperties(record));
	setText("level", rises ? fmt::format("神器等级 Lv.{} -> Lv.{}", piece.god_lv, record.god_lv)
	                       : fmt::format("神器等级 Lv.{}", record.god_lv));
	setText("exp", fmt::format("经验：{}/{}", record.god_exp, need));
	find<LoadingBar>("next")->setPercent(percentOf(record.god_exp, need));
	find<LoadingBar>("now")->setPercent(rises ? 0 : percentOf(piece.god_exp, need));
}

void EquipGodEatView::setFodder(std::vector<GoodsVo> pieces) {
	fodder = std::move(pieces);
	// It eats no more than its last level takes.
	size_t needed = 0;
	for (int64_t left = godExperienceLeft(piece); left > 0 && needed < std::min(fodder.size(), places); ++needed)
		left -= godExperience(fodder[needed]);
	fodder.resize(needed);
	for (size_t i = 0; i < places; ++i) cells[i]->setGoodsInfo(i < fodder.size() ? &fodder[i] : nullptr);
	find("hint")->setVisible(fodder.empty());
	price = 0;
	if (!fodder.empty()) {
		constexpr int coinsForOne = 20'000;
		price = piece.god_exp;
		for (const auto& each : fodder) price += godExperience(each);
		price *= coinsForOne;
	}
	preview.forget();
	if (!fodder.empty()) preview.ask();
	showPrice(*find<Label>("price"), price);
	show(piece);
}

std::vector<GoodsVo> EquipGodEatView::candidates() const {
	auto pieces = EquipFireUtils::getBagEquip(true, piece.key);
	EquipFireUtils::sortFireEquip(pieces, true);
	return pieces;
}

bool EquipGodEatView::mayGrow() const {
	constexpr int highest = 36;
	if (godExperienceLeft(piece) > 0) return true;
	refuse(furnace_lang.result(highest));
	return false;
}

void EquipGodEatView::choose() {
	if (!mayGrow()) return;
	open<EquipFireSelectView>(EquipSelection{
	    .candidates = candidates(),
	    .selected = fodder,
	    .most = places,
	    .chosen = [this](std::vector<GoodsVo> chosen) { setFodder(std::move(chosen)); },
	    .piece = piece,
	});
}

void EquipGodEatView::devour() {
	if (fodder.empty()) return refuse("请先放入神器");
	MessageWriter message(16015);
	writeMeal(message);
	the<BagController>().items.order(
	    {.message = message,
	     .stands =
	         [chosen = fodder](const BagModel& now) {
		         return std::ranges::all_of(chosen, [&](const auto& each) { return now.find(each.key) != nullptr; });
	         },
	     .question = [](const BagModel&) { return AlertRequest{.content = "确认吞噬吗？"}; },
	     .done =
	         [this, chosen = fodder](MessageReader& answer, bool here) {
		         const auto record = answer.read<GoodsVo>();
		         if (here && record.key == piece.key) devoured(record);
		         the<BagController>().items.change([&](BagModel& now) {
			         std::vector<Key> eaten;
			         for (const auto& each : chosen) eaten.push_back(each.key);
			         now.remove(eaten);
		         });
		         pieceChanged(record);
		         tell(furnace_lang.result(1));
	         },
	     .refused = [this](int code) { preview.refuse(code); }});
}

void EquipGodEatView::writeMeal(MessageWriter& message) const {
	message.write<"k">(piece.key).list(fodder, [&](const auto& each) { message.write<"k">(each.key); });
}

} // namespace mirevale::equip
