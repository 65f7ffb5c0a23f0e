/*
 * Gathers the jewels of four kinds from the bag, shows them four to a row, and passes the tapped
 * one to the callback given to setInfo, after calling onExit.
 */
#pragma once

#include "pieces/GoodsItem.h"
#include "player/BagUtils.h"
#include "player/GoodsUtils.h"
#include "ui/PopupView.h"
#include "ui/RowList.h"

namespace mirevale::rune {

/// The choice of a stone for a socket: open<RuneBag>([this](const GoodsVo& stone) { inlay(stone); })
class RuneBag : public PopupView {
public:
	RuneBag()
	    : PopupView("rune/RuneBag.xml")
	    , cells(find<ScrollView>("list"), "rune/runeCell.xml", {.columns = 4}) {}

	void setInfo(std::function<void(const GoodsVo&)> newChosen) {
		chosen = std::move(newChosen);
		std::vector<GoodsVo> stones;
		constexpr int firstKind = 32, lastKind = 35;
		for (int kind = firstKind; kind <= lastKind; ++kind)
			for (const auto& stone : BagUtils::getBagGoodsInfoArr(GoodsUtils::JEWEL, kind)) stones.push_back(stone);
		cells.show(stones.size(), [&](Node& row, size_t index) {
			row.find<GoodsItem>("item")->setGoodsInfo(stones[index], true);
			// The stone is captured by value, as the local list is gone when the tap comes.
			UITools::initListTap(row.shared_from_this(), find("list"), [this, stone = stones[index]] {
				onExit();
				chosen(stone);
			});
		});
	}

private:
	// Replaced by each setInfo, before the rows that call it are built.
	std::function<void(const GoodsVo&)> chosen;
	RowList<> cells;
};

} // namespace mirevale::rune
