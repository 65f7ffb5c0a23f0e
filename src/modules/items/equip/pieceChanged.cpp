#include "modules/items/equip/pieceChanged.h"

#include "player/BagController.h"
#include "player/PetController.h"

namespace mirevale::equip {

void pieceChanged(const GoodsVo& piece) {
	the<BagController>().items.change([&](BagModel& now) { now.replace(piece); });
	the<BagController>().items.ask();
	if (piece.petId == 0) return;
	the<BagController>().request15001(LOCATION_SPRITE);
	the<PetController>().request50001();
}

} // namespace mirevale::equip
