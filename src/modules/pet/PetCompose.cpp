/*
 * Sends compositions and requests for their preview, and passes the answers on as events. A
 * preview's answer doesn't name its pets, so their keys wait in composeQuestions until it comes.
 */
#include "modules/pet/PetCompose.h"

#include "common/AudioManager.h"
#include "common/Features.h"
#include "common/tell.h"
#include "language/Texts.h"
#include "modules/pet/PetComposeView.h"
#include "modules/pet/PetController.h"

namespace mirevale::pet {

namespace {

MessageWriter somePets(int messageId, const std::vector<PetVo>& pets) {
	MessageWriter message(messageId);
	message.list(pets, [&](const PetVo& pet) { message.write<"k">(pet.key); });
	return message;
}

} // namespace

void PetController::registerCompose() {
	RegisterProtocal(50040, &PetController::response50040);
	RegisterProtocal(50041, &PetController::response50041);
	// The screen opens with all places empty, whatever number it is called with.
	the<Features>().announce("petCompose", [](int) { open<PetComposeView>(std::vector<PetVo>{}); });
}

bool PetController::request50040(const std::vector<PetVo>& pets) {
	return the<GameNet>().SendToGame(somePets(50040, pets));
}

void PetController::request50041(const std::vector<PetVo>& pets) {
	std::vector<Key> keys;
	for (const auto& pet : pets) keys.push_back(pet.key);
	composeQuestions.ask(std::move(keys), somePets(50041, pets));
}

void PetController::response50041() {
	// Taken before the result is checked: a refused question must leave the queue too, or the next
	// answer would be paired with its pets.
	auto pets = composeQuestions.take();
	if (!succeeded(pet_lang)) return;
	auto [id, goods, count, star, shape, level, exp, golds] = ReadFmt<"iiccchii">();
	if (pets) fire(PetEventType::PET_COMPOSE_REVIEW, {*pets, star, golds});
}

void PetController::response50040() {
	constexpr int success = 1, noCoins = 9, noMaterial = 14, otherStars = 18;
	auto [result, first, second] = ReadFmt<"cii">();
	if (result == success) {
		auto pets = ReadList<PetVo>();
		// The roster is asked for again, since the pets used up are still in the model.
		request50001();
		fire(PetEventType::PET_COMPOSE, pets);
		the<AudioManager>().playEffect("sounds/pet_compose.ogg");
		return;
	}
	// The empty list tells the compose screen of the refusal, which unlocks its buttons.
	fire(PetEventType::PET_COMPOSE, {});
	tell(pet_lang.result(result));
	// What was shown is out of date, perhaps because an answer came to harm.
	request50001();
	if (result == noMaterial || result == otherStars) UITools::showLeader(UITools::Pets);
	if (result == noCoins) UITools::showLeader(UITools::Coins);
}

} // namespace mirevale::pet
