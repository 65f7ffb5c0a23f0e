#include "modules/lottery/LotteryController.h"

namespace mirevale::lottery {

void LotteryController::onEnter() { log("LotteryController.onEnter is not there yet."); }

} // namespace mirevale::lottery
