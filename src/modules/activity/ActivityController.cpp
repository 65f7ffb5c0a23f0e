#include "modules/activity/ActivityController.h"

namespace mirevale::activity {

void ActivityController::onEnter(int) { log("ActivityController.onEnter is not there yet."); }

} // namespace mirevale::activity
