/*
 * Lists the bag's jewels of kinds 32 to 35 and, at a tap, calls onExit and sends the chosen one to
 * the server for the given socket of the piece.
 */
#include "modules/rune/RuneBag.h"

#include "modules/bag/BagUtils.h"
#include "modules/bag/GoodsUtils.h"
#include "modules/rune/RuneController.h"

namespace mirevale::rune {

RuneBag::RuneBag()
    : PopupView("rune/RuneBag.xml")
    , cells(find<ScrollView>("list"), "rune/runeCell.xml", {.columns = 4}) {}

void RuneBag::setInfo(const bag::GoodsVo& piece, int socket) {
	std::vector<bag::GoodsVo> stones;
	constexpr int firstKind = 32, lastKind = 35;
	for (int kind = firstKind; kind <= lastKind; ++kind)
		for (const auto& stone : bag::BagUtils::getBagGoodsInfoArr(bag::GoodsUtils::JEWEL, kind))
			stones.push_back(stone);
	find("empty")->setVisible(stones.empty());
	cells.show(stones.size(), [&](Node& row, size_t index) {
		row.find<bag::GoodsItem>("item")->setGoodsInfo(stones[index], true);
		// Piece, socket and stone are copied, since the tap comes after setInfo has returned and
		// its list is gone.
		UITools::initListTap(row.shared_from_this(), find("list"), [this, piece, socket, stone = stones[index]] {
			onExit();
			RuneController::getInstance().request35001(piece, {{stone, socket}});
		});
	});
}

} // namespace mirevale::rune
