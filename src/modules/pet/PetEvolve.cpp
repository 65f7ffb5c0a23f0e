#include "modules/pet/PetEvolve.h"

#include "common/Features.h"
#include "common/tell.h"
#include "language/Texts.h"
#include "modules/bag/BagController.h"
#include "modules/pet/PetController.h"
#include "modules/pet/PetEvolveView.h"
#include "modules/pet/offerLack.h"

namespace mirevale::pet {

namespace {

MessageWriter twoPets(int messageId, const PetVo& pet, const PetVo& food) {
	MessageWriter message(messageId);
	message.write<"kk">(pet.key, food.key);
	return message;
}

} // namespace

void PetController::registerEvolve() {
	RegisterProtocal(50031, &PetController::response50031);
	RegisterProtocal(50032, &PetController::response50032);
	the<Features>().announce("petEvolve", [](int position) { open<PetEvolveView>(position); });
}

bool PetController::request50031(const PetVo& pet, const PetVo& food) {
	return the<GameNet>().SendToGame(twoPets(50031, pet, food));
}

void PetController::request50032(const PetVo& pet, const PetVo& food) {
	evolveQuestions.ask(food.key, twoPets(50032, pet, food));
}

void PetController::response50032() {
	constexpr int success = 1;
	auto food = evolveQuestions.take();
	auto [result, first, second] = ReadFmt<"cii">();
	EvolveReview review;
	review.pet = the<GameNet>().message().read<PetVo>();
	review.coins = ReadFmt<"i">();
	for (auto [type, num, own] : ReadList<"iii">()) review.needs.push_back({type, num, own});
	if (result != success) return tell(pet_lang.result(result));
	if (!food) return;
	review.food = *food;
	fire(PetEventType::PET_EVOLVE_REVIEW, review);
}

void PetController::response50031() {
	constexpr int success = 1;
	auto [result, first, second] = ReadFmt<"cii">();
	if (result == success) {
		auto pet = the<GameNet>().message().read<PetVo>();
		changed(pet);
		return fire(PetEventType::PET_EVOLVE, pet);
	}
	tell(pet_lang.result(result));
	// What was shown is out of date, perhaps because an answer came to harm.
	request50001();
	offerLack(result);
}

void PetController::changed(const PetVo& pet) {
	replace(pet);
	request50001();
	bag::BagController::getInstance().request15001(LOCATION_BAG);
}

} // namespace mirevale::pet
