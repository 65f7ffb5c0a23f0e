#include "modules/gem/GemController.h"

namespace mirevale::gem {

void GemController::onEnter() { log("GemController.onEnter is not there yet."); }

} // namespace mirevale::gem
