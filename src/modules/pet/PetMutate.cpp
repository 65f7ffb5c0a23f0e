#include "modules/pet/PetMutate.h"

#include "common/Features.h"
#include "language/Texts.h"
#include "modules/pet/PetController.h"
#include "modules/pet/PetMutateView.h"

namespace mirevale::pet {

void PetController::registerMutate() {
	RegisterProtocal(50070, &PetController::response50070);
	RegisterProtocal(50071, &PetController::response50071);
	RegisterProtocal(50072, &PetController::response50072);
	the<Features>().announce("petMutate", [](int) { open<PetMutateView>(); });
}

void PetController::request50071(int typeId) { mutateQuestions.ask<"i">(typeId, 50071, typeId); }

void PetController::response50070() {
	std::vector<MutateKind> kinds;
	for (auto [old, next] : ReadList<"ii">()) kinds.push_back({old, next});
	fire(PetEventType::PET_MUTATE_REVIEW, kinds);
}

void PetController::response50071() {
	auto type = mutateQuestions.take();
	MutateReview review;
	for (auto& form : review.forms) std::tie(form.typeId, form.name) = ReadFmt<"is">();
	std::tie(review.coins, review.platform) = ReadFmt<"ic">();
	for (auto [goods, num, own] : ReadList<"iii">()) review.needs.push_back({goods, num, own});
	if (!type) return;
	review.oldpet_typeId = *type;
	fire(PetEventType::PET_MUTATE_MATERIAL, review);
}

void PetController::response50072() {
	if (!succeeded(pet_lang)) return;
	auto pet = the<GameNet>().message().read<PetVo>();
	changed(pet);
	fire(PetEventType::PET_MUTATE, pet);
}

} // namespace mirevale::pet
