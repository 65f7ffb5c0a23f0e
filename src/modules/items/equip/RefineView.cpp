#include "modules/items/equip/RefineView.h"

#include "config/Equipment.h"
#include "modules/items/equip/pieceChanged.h"
#include "pieces/EquipFigure.h"
#include "pieces/GoodsItem.h"
#include "player/BagUtils.h"
#include "player/bag_lang.h"
#include "ui/showCost.h"
#include "ui/tell.h"

namespace mirevale::equip {

void RefineNeed::read(MessageReader& answer) {
	constexpr int complete = 34;
	const int result = answer.read<"c">();
	if (result != success && result != complete) return;
	std::tie(frontLv, frontAddtion, nextLv, nextAddtion) = answer.read<"chch">();
	for (auto [type, count] : answer.list<"ii">()) consumeItems.emplace_back(type, count);
	isTold = true;
}

RefineView::RefineView()
    : PopupView("equip/refine.xml")
    , need(
          16081, [this](MessageWriter& question) { question.write<"i">(piece.key.id); }, bag_lang, "refineResult") {
	onTap("refineBtn", [this] { refine(); });
	// A complete piece takes nothing more.
	keep(need.watch([this] { return isShown() && !isComplete(); }, [this](const RefineNeed&) { showNeed(); }));
	shows(the<BagController>().items, [this](const BagModel&) { showNeed(); });
}

void RefineView::setInfo(const GoodsVo& newPiece) {
	piece = newPiece;
	need.forget();
	find("price")->setVisible(false);
	for (auto name : {"material", "count"}) find(name)->setVisible(false);
}

void RefineView::onEnter() {
	update();
	PopupView::onEnter();
	if (!isComplete()) need.ask();
}

bool RefineView::isComplete() const { return !Config::Sacred.find(piece.refine_lv + 1); }

void RefineView::update() {
	find<EquipFigure>("item")->setPiece(&piece);
	const bool complete = isComplete();
	for (auto name : {"next", "refineBtn"}) find(name)->setVisible(!complete);
	find("complete")->setVisible(complete);
	const auto additionOf = [](int level) { return level > 0 ? Config::Sacred[level].addition : 0; };
	showLevel("now", piece.refine_lv, additionOf(piece.refine_lv));
	if (!complete) return showLevel("next", piece.refine_lv + 1, additionOf(piece.refine_lv + 1));
	for (auto name : {"price", "material", "count"}) find(name)->setVisible(false);
}

void RefineView::showLevel(const char* side, int level, int addition) {
	auto node = find(side);
	node->find<Label>("star")->setText(std::to_string(level));
	node->find<Label>("level")->setText(formatText(bag_lang["refineContent1"], level));
	node->find<Label>("addition")->setText(formatText(bag_lang["refineContent2"], addition));
}

void RefineView::showNeed() {
	// What stood there before a refinement would take it back.
	if (!need.isCurrent() || !need->isTold) return;
	if (need->frontLv != piece.refine_lv) {
		piece.refine_lv = need->frontLv;
		update();
	}
	if (isComplete()) return;
	showLevel("now", need->frontLv, need->frontAddtion);
	showLevel("next", need->nextLv, need->nextAddtion);
	find("price")->setVisible(false);
	constexpr int coins = 1000, diamonds = 1001;
	for (auto [type, count] : need->consumeItems) {
		if (type == coins || type == diamonds) {
			setText("price", formatText(bag_lang["refineContent3"], Config::Goods[type].goods_name, count));
			find("price")->setVisible(true);
			continue;
		}
		for (auto name : {"material", "count"}) find(name)->setVisible(true);
		auto material = find<GoodsItem>("material");
		material->setBaseGoodsInfo({type, 1});
		material->setGoodsName(Config::Goods[type].goods_name, Config::Goods[type].color);
		int64_t owned = BagUtils::getBagGoodsNumByTypeId(type);
		showCost(*find<Label>("count"), fmt::format("{}/{}", owned, count), owned >= count, Palette::Green);
	}
}

void RefineView::refine() {
	if (!need) return need.ask();
	need.order(
	    {.message = MessageWriter(16082).write<"i">(piece.key.id), .done = [this](MessageReader& answer, bool here) {
		     const auto refined = answer.read<GoodsVo>();
		     pieceChanged(refined);
		     tell(bag_lang.list("refineResult")[success]);
		     if (!here || refined.key != piece.key) return;
		     piece = refined;
		     update();
		     auto stone = find<GoodsItem>("material");
		     find<EquipFigure>("item")->give({{stone->picture(), stone}}, true);
	     }});
}

} // namespace mirevale::equip
