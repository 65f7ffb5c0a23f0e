/*
 * Puts a changed piece into the known bag at once, then asks for the bag anew.
 */
#include "modules/equip/pieceChanged.h"

#include "modules/bag/BagController.h"
#include "modules/pet/PetController.h"

namespace mirevale::equip {

void pieceChanged(const bag::GoodsVo& piece) {
	the<bag::BagController>().items.change([&](bag::BagModel& now) { now.replace(piece); });
	the<bag::BagController>().items.ask();
	// With petId 0 no pet wears it, so the pet's data needn't be asked for.
	if (piece.petId == 0) return;
	the<bag::BagController>().request15001(LOCATION_SPRITE);
	the<pet::PetController>().request50001();
}

} // namespace mirevale::equip
