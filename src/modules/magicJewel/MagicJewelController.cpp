#include "modules/magicJewel/MagicJewelController.h"

namespace mirevale::magicJewel {

void MagicJewelController::onEnter() { log("MagicJewelController.onEnter is not there yet."); }

} // namespace mirevale::magicJewel
