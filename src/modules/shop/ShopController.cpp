#include "modules/shop/ShopController.h"

namespace mirevale::shop {

void ShopController::onEnter(int) { log("ShopController.onEnter is not there yet."); }

} // namespace mirevale::shop
