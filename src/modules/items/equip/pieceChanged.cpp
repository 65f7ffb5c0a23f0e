#include "modules/items/equip/pieceChanged.h"

#include "player/BagController.h"

namespace mirevale::equip {

void pieceChanged(const GoodsVo& piece) {
	the<BagController>().items.change([&](BagModel& now) { now.replace(piece); });
	the<BagController>().items.ask();
	if (piece.petId == 0) return;
	the<BagController>().askFor(LOCATION_SPRITE);
}

} // namespace mirevale::equip
