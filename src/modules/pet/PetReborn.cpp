#include "modules/pet/PetReborn.h"

#include "common/Features.h"
#include "language/Texts.h"
#include "modules/equipFire/EquipFireView.h"
#include "modules/pet/PetController.h"

namespace mirevale::pet {

void PetController::registerReborn() {
	RegisterProtocal(59503, &PetController::response59503);
	RegisterProtocal(59504, &PetController::response59504);
	the<Features>().announce("petReborn", [](int) {
		constexpr int tab = 3;
		open<equipFire::EquipFireView>(tab);
	});
}

bool PetController::request59503(const PetVo& pet) { return rebornQuestions.ask<"k">(pet, 59503, pet.key); }

void PetController::response59503() {
	auto pet = rebornQuestions.take();
	if (!succeeded(pet_lang, "awakenResult")) return;
	std::vector<bag::BaseGoods> rewards;
	for (auto [type, num] : ReadList<"ii">()) rewards.push_back({type, num});
	if (pet) fire(PetEventType::PET_REBORN_PREVIEW, *pet, rewards);
}

bool PetController::request59504(const PetVo& pet) {
	bool sent = SendFmtToGame<"k">(59504, pet.key);
	if (sent) rebirths.add(pet);
	return sent;
}

void PetController::response59504() {
	auto pet = rebirths.take();
	if (succeeded(pet_lang, "awakenResult") && pet) fire(PetEventType::PET_REBORN_RESULT, *pet);
	// Who is refused may have missed what became of the pet.
	request50001();
}

} // namespace mirevale::pet
