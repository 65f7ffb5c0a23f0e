/*
 * Sends the pictures of visible cells to the bag's tab one after another, and does nothing where
 * the menu has no such tab.
 */
#include "pieces/flyToBag.h"

#include "core/display.h"
#include "ui/AudioManager.h"
#include "ui/flyInto.h"

namespace mirevale {

void flyToBag(const GoodsRow& row) { flyToBag(row.cells()); }

void flyToBag(const std::vector<Ref<GoodsItem>>& cells) {
	constexpr auto bagTab = "Button_5";
	auto& screen = *the<Display>().TOP_GROUP;
	auto& bar = *the<Display>().MENU_GROUP;
	if (!bar.has(bagTab)) return;
	const auto tab = bar.find(bagTab);
	auto middleOf = [&](const Node& node) {
		return screen.fromScreen(node.toScreen({node.size().width / 2, node.size().height / 2}));
	};
	if (!cells.empty()) the<AudioManager>().playEffect("sounds/ui_card_get.ogg");
	double late = 0;
	for (const auto& cell : cells) {
		if (!cell->visible()) continue;
		flyInto(screen, cell->picture(), middleOf(*cell), middleOf(*tab), late);
		// Hidden cells take no turn: the third visible one starts at 0.16 seconds, whatever lies
		// between.
		late += 0.08;
	}
}

} // namespace mirevale
