#include "modules/pet/PetRefine.h"

#include "language/Texts.h"
#include "modules/pet/PetController.h"

namespace mirevale::pet {

void PetController::registerRefine() { RegisterProtocal(50073, &PetController::response50073); }

void PetController::response50073() {
	if (!succeeded(pet_lang)) return;
	auto pet = the<GameNet>().message().read<PetVo>();
	changed(pet);
	fire(PetEventType::PET_TALENT_REFINE, pet);
}

} // namespace mirevale::pet
