#include "modules/firstPlay/FirstPlayController.h"

namespace mirevale::firstPlay {

void FirstPlayController::onEnter() { log("FirstPlayController.onEnter is not there yet."); }

} // namespace mirevale::firstPlay
