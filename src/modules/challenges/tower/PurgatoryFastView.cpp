#include "modules/challenges/tower/PurgatoryFastView.h"

#include "engine/ui/ScrollList.h"
#include "modules/challenges/tower/tower_lang.h"
#include "player/GoodsUtils.h"
#include "ui/ColorUtils.h"
#include "ui/RichLabel.h"

namespace mirevale::tower {

using ColorUtils::formatRichText;

PurgatoryFastView::PurgatoryFastView()
    : PopupView("tower/cleanView.xml") {
	closeWith("sureBtn");
}

void PurgatoryFastView::setInfo(std::vector<SweptFloor> newFloors) {
	floors = std::move(newFloors);
	next = 0;
}

void PurgatoryFastView::onEnter() {
	PopupView::onEnter();
	if (next > 0) return;
	auto list = find<ScrollList>("list");
	list->stopActions();
	list->removeChildren();
	finish(false);
	list->every(
	    0.25,
	    [this, list = list.get()] {
		    if (next < floors.size()) return insertReward(floors[next++]);
		    list->stopActions();
		    finish(true);
	    },
	    true);
}

void PurgatoryFastView::insertReward(const SweptFloor& floor) {
	std::string goods;
	for (auto [type, count] : floor.goods)
		goods += (goods.empty() ? "" : formatRichText(Palette::White, "， ")) + GoodsUtils::richName(type) +
		         formatRichText(Palette::White, fmt::format(" x {}", count));
	auto list = find<ScrollList>("list");
	auto line = [&](std::string text) {
		list->add(make<RichLabel>(RichLabelParams{.text = std::move(text), .dimensions = {list->size().width, 0}}));
	};
	line(formatRichText(Palette::White, formatText(tower_lang["swept"], floor.floor)));
	line(formatRichText(Palette::White, tower_lang["exps"]) + formatRichText(Palette::Green, floor.exps));
	line(formatRichText(Palette::White, tower_lang["coins"]) + formatRichText(Palette::Green, floor.coins));
	line(goods.empty() ? formatRichText(Palette::White, tower_lang["noGoods"])
	                   : formatRichText(Palette::White, tower_lang["goods"]) + goods);
	auto gap = make<Node>();
	gap->setSize({1, 24});
	list->add(gap);
	list->scrollToEnd(0.2);
}

void PurgatoryFastView::finish(bool done) {
	auto button = find<Button>("sureBtn");
	button->setBright(done);
	button->setTouchable(done);
}

} // namespace mirevale::tower
