#include "modules/recharge/RechargeController.h"

namespace mirevale::recharge {

void RechargeController::onEnter() { log("RechargeController.onEnter is not there yet."); }

} // namespace mirevale::recharge
