#include "modules/reward/RewardController.h"

namespace mirevale::reward {

void RewardController::request64000() { log("RewardController.request64000 is not there yet."); }

} // namespace mirevale::reward
