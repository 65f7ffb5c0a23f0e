#include "modules/pet/PetController.h"

namespace mirevale::pet {

void PetController::onEnter() { log("PetController.onEnter is not there yet."); }

} // namespace mirevale::pet
